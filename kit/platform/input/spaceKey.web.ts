const choiceRoles = ["radio", "checkbox", "switch", "tab"];

// React Native's pressables handle the space bar only if their role is button.
window.addEventListener("keydown", (event) => {
  const element = event.target as HTMLElement;
  if (event.key !== " " || event.repeat || !choiceRoles.includes(element.getAttribute("role") ?? "")) return;
  // Otherwise, the page scrolls.
  event.preventDefault();
  element.click();
});
