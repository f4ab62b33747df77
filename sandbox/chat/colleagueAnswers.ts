import { behaviourOf } from "./behaviours";
import { sampleMessage } from "./files/samples";
import type { Body } from "./protocol";
import { stickerMessage } from "./stickers/packs";
import type { ChatMessage, ChatPerson } from "./world/ChatWorld";
import { answers, companyAnswers, sampleLocations } from "./world/texts";

const messagesOfAllKinds: (() => Body)[] = [
  () => stickerMessage(1, 2),
  () => sampleMessage("doi-thong.png"),
  () => sampleMessage("ghi-am-1.wav"),
  () => ({ ...sampleLocations[0] }),
  () => sampleMessage("Bảng giá tháng này.pdf"),
  () => sampleMessage("chao-khach.mp4"),
  () => sampleMessage("cam-on.png"),
];

/** Creates the next message of a simulated person. It differs from the previous one. */
export function createAnswer(person: ChatPerson, history: ChatMessage[]): Body {
  const sentCount = history.filter(({ sender }) => sender === person.userId).length;
  if (behaviourOf(person).sendsAllKinds) {
    return messagesOfAllKinds[sentCount % messagesOfAllKinds.length]?.() ?? {};
  }
  const texts = person.username.startsWith("company_") ? companyAnswers : answers;
  return { msg: texts[sentCount % texts.length] };
}
