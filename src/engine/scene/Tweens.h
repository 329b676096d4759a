#pragma once

#include "engine/core/Object.h"
#include "engine/math/Curve.h"
#include "engine/math/Ease.h"
#include "engine/math/Math.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Clock;
class SceneObject;
class Tweens;

/// Something that runs for a time: a value on its way, a wait, or a sequence of those. Keep a Ref to it; it
/// reads as missing once it has ended. Settings chain. The first advance comes in
/// the next tween step, never inside the call that made it.
class Tween final : public Object, public std::enable_shared_from_this<Tween> {
public:
    Tween& SetEase(Ease ease);
    Tween& SetEase(Curve curve);
    /// Holds back the first setter call as well.
    Tween& SetDelay(float seconds);
    /// Runs on while the game's time stands still.
    Tween& SetUnscaled(bool unscaled = true);
    Tween& SetTimeScale(float scale);
    /// −1 repeats without end.
    Tween& SetLoops(int count, bool backAndForth = false);
    /// Ends with the object, without any callback. A tween of a component should link to the component's
    /// object.
    Tween& Link(const SceneObject& object);
    Tween& SetId(std::string id);
    /// Does not end by itself: `Restart` runs it again, delay included.
    Tween& KeepAfterEnd();
    /// Every advance, after the value was set.
    Tween& OnUpdate(std::function<void()> callback);
    /// Steps run in the order in which they were added.
    Tween& OnComplete(std::function<void()> callback);

    void Pause();
    void Resume();
    void Restart();
    bool IsPlaying() const;
    /// Ends it where it is; no callback runs.
    void Kill();
    /// Jumps to the end value and runs the completion steps.
    void Complete();
    /// For sequences: after all before it; together with the one before it; a pause; a call in its place.
    Tween& Append(Tween& tween);
    Tween& Join(Tween& tween);
    Tween& Wait(float seconds);
    Tween& Call(std::function<void()> callback);

private:
    friend class Tweens;
    Tween() = default;
    struct Item { // one entry of a sequence: a tween or a call
        float start = 0;
        std::shared_ptr<Tween> tween;
        std::function<void()> call;
        bool isDone = false;
    };

    float duration = 0, delay = 0, elapsed = 0, timeScale = 1;
    int loops = 1, loopsDone = 0;
    bool goesBack = false, isUnscaled = false, isKept = false, isPaused = false, isOver = false;
    bool hasLink = false, isItem = false;
    Ease ease = Ease::OutQuad;
    Curve curve;
    std::string id;
    Ref<SceneObject> link;
    std::function<void(float)> apply; // takes the eased share of the way
    std::vector<std::function<void()>> onUpdate, onComplete;
    std::vector<Item> items;

    void Advance(const Clock& clock);
    bool Seek(float time);
    bool SeekValue(float time);
    bool SeekItems(float time);
    void PlayItems(float until);
    void Rewind();
    void Finish();
    /// With its delay and all its rounds; an endless one counts once.
    float GetWholeLength() const;
};

/// The tweens of a world. All advance once a frame.
class Tweens final {
public:
    explicit Tweens(const Clock& clock);
    ~Tweens();

    /// Moves a value; works for float, Vec2, Vec3, Vec4, Quat (along the shortest turn) and Color.
    template <class T, class Setter> Tween& To(T from, T to, float duration, Setter setter) {
        return Add(duration, [from, to, setter](float share) { setter(Between(from, to, share)); });
    }
    /// The setter gets the eased share itself.
    Tween& Add(float duration, std::function<void(float)> setter);
    Tween& Call(float delay, std::function<void()> callback);
    Tween& Sequence();

    void Kill(std::string_view id);
    void Kill(const SceneObject& link);
    int Count() const { return int(tweens.size()); }

    void Advance();

private:
    static float Between(float a, float b, float t) { return a + (b - a) * t; }
    static Vec2 Between(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
    static Vec3 Between(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
    static Vec4 Between(Vec4 a, Vec4 b, float t) { return a + (b - a) * t; }
    static Quat Between(const Quat& a, const Quat& b, float t) { return glm::slerp(a, b, t); }
    static Color Between(const Color& a, const Color& b, float t) { return Lerp(a, b, t); }

    const Clock& clock;
    std::vector<std::shared_ptr<Tween>> tweens;
    bool isAdvancing = false;
};

} // namespace Engine
