// What the epics and redux-observable use of rxjs. Its main file would bring all the rest into the first page, so
// metro.config.js hands this one to redux-observable.

export { Observable } from "rxjs/internal/Observable";
export { from } from "rxjs/internal/observable/from";
export { merge } from "rxjs/internal/observable/merge";
export { filter } from "rxjs/internal/operators/filter";
export { map } from "rxjs/internal/operators/map";
export { mergeMap } from "rxjs/internal/operators/mergeMap";
export { observeOn } from "rxjs/internal/operators/observeOn";
export { subscribeOn } from "rxjs/internal/operators/subscribeOn";
export { Subject } from "rxjs/internal/Subject";
export { queueScheduler } from "rxjs/internal/scheduler/queue";
