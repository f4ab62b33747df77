const choices = ["radio", "checkbox", "switch", "tab"];

// React Native's pressables take the space bar for buttons only.
window.addEventListener("keydown", (event) => {
  const element = event.target as HTMLElement;
  if (event.key !== " " || event.repeat || !choices.includes(element.getAttribute("role") ?? "")) return;
  // Else the page scrolls.
  event.preventDefault();
  element.click();
});
