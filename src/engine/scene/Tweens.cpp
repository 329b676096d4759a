/*
 * Moves values and runs callbacks over time. Tweens::Advance gives each running top-level tween
 * its clock step, and Seek turns the elapsed time into a setter call or, for a sequence, into
 * seeks of its entries. Entries have no clock of their own: the sequence drives them and runs
 * their completion steps. Callbacks may kill tweens or add new ones, so isOver is looked at again
 * after them and the lists they can change are walked by index.
 */
#include "engine/scene/Tweens.h"

#include "engine/scene/Clock.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

Tween& Tween::SetEase(Ease newEase) {
    ease = newEase;
    return *this;
}

Tween& Tween::SetEase(Curve newCurve) {
    ease = Ease::Curve;
    curve = std::move(newCurve);
    return *this;
}

Tween& Tween::SetDelay(float seconds) {
    delay = seconds;
    return *this;
}

Tween& Tween::SetUnscaled(bool unscaled) {
    isUnscaled = unscaled;
    return *this;
}

Tween& Tween::SetTimeScale(float scale) {
    timeScale = scale;
    return *this;
}

Tween& Tween::SetLoops(int count, bool backAndForth) {
    loops = count;
    goesBack = backAndForth;
    return *this;
}

Tween& Tween::Link(const SceneObject& object) {
    link = const_cast<SceneObject&>(object); // only asked whether it is still there
    hasLink = true;
    return *this;
}

Tween& Tween::SetId(std::string newId) {
    id = std::move(newId);
    return *this;
}

Tween& Tween::KeepAfterEnd() {
    isKept = true;
    return *this;
}

Tween& Tween::OnUpdate(std::function<void()> callback) {
    onUpdate.push_back(std::move(callback));
    return *this;
}

Tween& Tween::OnComplete(std::function<void()> callback) {
    onComplete.push_back(std::move(callback));
    return *this;
}

void Tween::Pause() { isPaused = true; }

void Tween::Resume() { isPaused = false; }

void Tween::Restart() {
    // isOver is left alone, so a tween that has ended without being kept stays ended.
    elapsed = 0;
    isPaused = false;
    Rewind();
}

bool Tween::IsPlaying() const { return !isOver && !isPaused; }

void Tween::Kill() {
    isOver = true;
    Forget();
    for (Item& item : items)
        if (item.tween) item.tween->Kill();
}

void Tween::Complete() {
    if (isOver) return;
    // An endless one has no end to jump to, so it just stops, without completion steps.
    if (loops < 0) return Kill();
    Seek(GetWholeLength());
    if (!isOver) Finish();
}

Tween& Tween::Append(Tween& tween) {
    // Makes Tweens::Advance leave the tween to this sequence, which now shares its ownership. Its
    // length is added up here, so delay, loops and inner entries must be set before it is
    // appended.
    tween.isItem = true;
    items.push_back({duration, tween.shared_from_this(), nullptr});
    duration += tween.GetWholeLength();
    return *this;
}

Tween& Tween::Join(Tween& tween) {
    tween.isItem = true;
    // Starts together with the last entry: after an Append of 2 seconds, a joined tween of 3
    // seconds also starts at 0, and the whole length grows to 3.
    const float start = items.empty() ? 0 : items.back().start;
    items.push_back({start, tween.shared_from_this(), nullptr});
    duration = std::max(duration, start + tween.GetWholeLength());
    return *this;
}

Tween& Tween::Wait(float seconds) {
    duration += seconds;
    return *this;
}

Tween& Tween::Call(std::function<void()> callback) {
    items.push_back({duration, nullptr, std::move(callback)});
    return *this;
}

float Tween::GetWholeLength() const { return delay + duration * float(std::max(loops, 1)); }

void Tween::Rewind() {
    loopsDone = 0;
    for (Item& item : items) {
        item.isDone = false;
        if (item.tween) item.tween->Rewind();
    }
}

// Each way gives true once the end is reached. `time` counts from the start, delay and loops included.
bool Tween::Seek(float time) {
    const float local = time - delay;
    if (local < 0) return false;
    return apply ? SeekValue(local) : SeekItems(local);
}

bool Tween::SeekValue(float time) {
    // With duration 2, 3 loops and time 3.5, rounds is 1.75: round 1 at share 0.75, or 0.25 when
    // it goes back. At time 6 it is done and stands at the end of round 2, not at the start of a
    // round 3. A duration of 0 is done at once, unless endless.
    const float rounds = duration > 0 ? time / duration : loops < 0 ? 1 : float(loops);
    const bool isDone = loops >= 0 && rounds >= float(loops);
    const float round = isDone ? float(loops - 1) : std::floor(rounds);
    float share = isDone ? 1 : rounds - round;
    if (goesBack && std::fmod(round, 2.0f) == 1) share = 1 - share;
    apply(ease == Ease::Curve ? curve.At(share) : Evaluate(ease, share));
    return isDone;
}

void Tween::PlayItems(float until) {
    for (std::size_t i = 0; i < items.size() && !isOver; ++i) {
        if (items[i].isDone || items[i].start > until) continue;
        if (!items[i].tween) {
            // Marked before the call, so a callback that completes the sequence doesn't run itself
            // again. The function is copied because a callback may add entries, which can move the
            // list.
            items[i].isDone = true;
            const auto call = items[i].call;
            call();
            continue;
        }
        const auto playing = items[i].tween; // its own callback may end the sequence
        Tween& tween = *playing;
        if (tween.isOver || (tween.hasLink && !tween.link)) continue;
        items[i].isDone = tween.Seek(until - items[i].start);
        for (std::size_t k = 0; items[i].isDone && k < tween.onComplete.size(); ++k) tween.onComplete[k]();
    }
}

bool Tween::SeekItems(float time) {
    while (!isOver) {
        // A long step catches up round by round: with duration 1, 3 loops and time 2.5, two rounds
        // are played to their end and the third to 0.5. Rewind clears loopsDone, so the count is
        // carried over it.
        const float inRound = time - duration * float(loopsDone);
        if (inRound < duration) {
            PlayItems(inRound);
            return false;
        }
        PlayItems(duration);
        if (loops >= 0 && loopsDone + 1 >= loops) return true;
        const int done = loopsDone + 1;
        Rewind();
        loopsDone = done;
        if (duration <= 0) return false; // one round a frame, or it would never come back
    }
    return false;
}

void Tween::Finish() {
    // Paused before the steps run, so one of them can call Restart and the tween goes on.
    if (isKept)
        isPaused = true;
    else {
        isOver = true;
        Forget(); // a callback may start the next one and keep it under the same name
    }
    for (std::size_t i = 0; i < onComplete.size(); ++i) {
        const auto step = onComplete[i];
        step();
    }
}

void Tween::Advance(const Clock& clock) {
    // Asked before the pause, so a paused tween also ends with its object.
    if (hasLink && !link) return Kill();
    if (isPaused) return;
    elapsed += (isUnscaled ? clock.UnscaledDelta() : clock.Delta()) * timeScale;
    const bool isDone = Seek(elapsed);
    if (isOver) return;
    if (elapsed >= delay)
        for (std::size_t i = 0; i < onUpdate.size() && !isOver; ++i) {
            const auto step = onUpdate[i];
            step();
        }
    if (isDone && !isOver) Finish();
}

Tweens::Tweens(const Clock& clock) : clock(clock) {}

// Takes the list out before clearing it: a tween added meanwhile lands in a fresh one, which the
// next round clears.
Tweens::~Tweens() {
    while (!tweens.empty()) std::exchange(tweens, {}).clear(); // what goes with them may start others
}

Tween& Tweens::Add(float duration, std::function<void(float)> setter) {
    Tween& tween = *tweens.emplace_back(std::shared_ptr<Tween>(new Tween));
    tween.duration = std::max(duration, 0.0f);
    tween.apply = std::move(setter);
    return tween;
}

Tween& Tweens::Call(float delay, std::function<void()> callback) {
    return Add(0, [](float) {}).SetDelay(delay).OnComplete(std::move(callback));
}

Tween& Tweens::Sequence() { return *tweens.emplace_back(std::shared_ptr<Tween>(new Tween)); }

// Only marks them as ended; the list lets go of them at the end of the next Advance.
void Tweens::Kill(std::string_view id) {
    for (std::size_t i = 0; i < tweens.size(); ++i)
        if (!tweens[i]->isOver && tweens[i]->id == id) tweens[i]->Kill();
}

void Tweens::Kill(const SceneObject& link) {
    for (std::size_t i = 0; i < tweens.size(); ++i)
        if (!tweens[i]->isOver && tweens[i]->hasLink && tweens[i]->link == &link) tweens[i]->Kill();
}

void Tweens::Advance() {
    if (isAdvancing) return;
    isAdvancing = true;
    const std::size_t count = tweens.size(); // those made meanwhile wait for the next frame
    // No entry leaves the list before this loop is over, so the indices below count stay valid
    // even when callbacks add or kill tweens.
    for (std::size_t i = 0; i < count; ++i) {
        const auto tween = tweens[i];
        if (!tween->isOver && !tween->isItem) tween->Advance(clock);
    }
    isAdvancing = false;
    const auto isEnded = [](const auto& tween) { return tween->isOver || tween->isItem; };
    // Keeps them alive past erase_if, so their callbacks are destroyed only once the list is whole
    // again.
    std::vector<std::shared_ptr<Tween>> ended; // what goes with their callbacks may start or end others
    std::ranges::copy_if(tweens, std::back_inserter(ended), isEnded);
    std::erase_if(tweens, isEnded);
}

} // namespace Engine
