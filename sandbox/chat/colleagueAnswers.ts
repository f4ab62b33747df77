import { behaviourOf } from "./behaviours";
import { sampleMessage } from "./files/samples";
import type { Body } from "./protocol";
import { stickerMessage } from "./stickers/packs";
import type { ChatMessage, ChatPerson } from "./world/ChatWorld";
import { answers, companyAnswers, places } from "./world/texts";

const everything: (() => Body)[] = [
  () => stickerMessage(1, 2),
  () => sampleMessage("doi-thong.png"),
  () => sampleMessage("ghi-am-1.wav"),
  () => ({ ...places[0] }),
  () => sampleMessage("Bảng giá tháng này.pdf"),
  () => sampleMessage("chao-khach.mp4"),
  () => sampleMessage("cam-on.png"),
];

/** Creates the next message of a simulated person. It differs from the previous one. */
export function answerOf(person: ChatPerson, history: ChatMessage[]): Body {
  const said = history.filter(({ sender }) => sender === person.userId).length;
  if (behaviourOf(person).sendsEverything) {
    return everything[said % everything.length]?.() ?? {};
  }
  const texts = person.username.startsWith("company_") ? companyAnswers : answers;
  return { msg: texts[said % texts.length] };
}
