#pragma once

#include "engine/core/Token.h"
#include "engine/scene/Template.h"
#include "ui/flights/ValueItem.h"

#include <list>

namespace QorCommon {

/// Each may be missing.
struct CoinAnimationCallbacks {
    ValueItem::Callback onStartFly;
    std::function<void(int value, ValueItem& item)> onInitialized;
    std::function<void()> animationEnded;
    ValueItem::Callback onEndFly;
};

/// How one flight differs from the others.
struct ValueFlightSettings {
    std::optional<FlyAnimationInfo> flyAnimationInfo; // left out: the controller's own
    TemplateAsset valueItem;                          // the same
    /// Flies through the world, where the items stay with this object: they keep their places on the screen
    /// while a camera moves.
    Ref<SceneObject> frame;
    bool isNeedDisableInput = true;
    bool canSpeedUpOnTouch = true;
};

/// Lets a reward fly into its counter, in items that each carry a share of it. A tap hurries them.
class FlyValueUiController final : public Component {
public:
    TemplateAsset animationCoinPrefab; // has a ValueItem
    FlyAnimationInfo flyAnimationInfo;

    /// From one place of the world to another, pixels for UI. The items belong to this object; with it a
    /// flight ends without a word, and lets go of the input.
    void StartValueAnimation(Vec3 startCoinPosition, Vec3 endCoinPosition, int reward,
                             CoinAnimationCallbacks callbacks = {}, ValueFlightSettings settings = {});

    void Update(float deltaTime) override;

private:
    struct Flight {
        ValueFlightSettings settings;
        FlyAnimationInfo info;
        CoinAnimationCallbacks callbacks;
        Vec3 start, end; // in the frame
        int reward, count;
        std::vector<Ref<ValueItem>> items{};
        bool isHurried = false, isOver = false;
        float wait = 0; // until the next item
        Token inputBlock{};
    };

    static int CountLeft(const Flight& flight);
    void CreateItems(Flight& flight);
    ValueItem& CreateItem(Flight& flight);
    void Hurry(Flight& flight);
    void Fly(Flight& flight, int index);
    void End(Flight& flight);

    std::list<Flight> flights;
    BOOST_DESCRIBE_CLASS(FlyValueUiController, (), (animationCoinPrefab, flyAnimationInfo), (), ())
};

} // namespace QorCommon
