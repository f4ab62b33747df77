const choiceRoles = ["radio", "checkbox", "switch", "tab"];

// Lets the space bar press elements with these roles. react-native-web does so only for buttons.
window.addEventListener("keydown", (event) => {
  const element = event.target as HTMLElement;
  if (event.key !== " " || event.repeat || !choiceRoles.includes(element.getAttribute("role") ?? "")) return;
  // Otherwise, the page scrolls.
  event.preventDefault();
  element.click();
});
