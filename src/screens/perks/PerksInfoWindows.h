/*
 * Declares the windows that explain the gardener's bag and the turbo saw, each with a controller
 * that fills it and hides it on a click. The windows hold just references to their parts; what
 * they show comes from PerksServices through the controllers.
 */
#pragma once

#include "engine/core/OrderedMap.h"
#include "screens/perks/PerksServices.h"
#include "ui/buttons/CustomButton.h"
#include "ui/layouts/CustomGroupLayout.h"
#include "ui/windows/WindowController.h"

namespace View {

/// One level of the gardener's bag, and the presents in it.
class GardenersBagInfoUi final : public Component {
public:
    using CountsByIcon = OrderedMap<std::string /*picture*/, int>;

    Ref<Image> bagImage;
    Ref<CustomGroupLayout> preBoostersLayout;
    TemplateAsset preBoosterPrefab; // a picture and a text
    // Replaces the bottom padding of the layout as soon as there are three different pictures.
    int bottomPaddingIfItemsMore3 = 0;

    // Adds presents without removing earlier ones, so it is meant to be called once for each
    // instance.
    void Initialize(const Asset<Texture>& bagSprite, const CountsByIcon& counts);

private:
    BOOST_DESCRIBE_CLASS(GardenersBagInfoUi, (),
                         (bagImage, preBoostersLayout, preBoosterPrefab, bottomPaddingIfItemsMore3), (), ())
};

/// Tells what the bag brings, the fuller it is.
class GardenersBagInfoWindow final : public BaseWindow {
public:
    // Both buttons do the same: they hide the window.
    Ref<CustomButton> closeButton, playButton;
    Ref<Label> titleText;
    // The number is the level of the bag whose contents are shown.
    Ref<GardenersBagInfoUi> bag1, bag2, bag3, bag4, bag5;

    bool ShouldStopLevel() const override { return true; }

private:
    BOOST_DESCRIBE_CLASS(GardenersBagInfoWindow, (BaseWindow),
                         (closeButton, playButton, titleText, bag1, bag2, bag3, bag4, bag5), (), ())
};

class GardenersBagInfoWindowController final : public WindowController<GardenersBagInfoWindow> {
public:
    explicit GardenersBagInfoWindowController(const PerksServices& services);

private:
    // Kept as members because the handlers capture the controller and must not outlast it.
    Subscription closeClicks, playClicks;
};

/// Tells how the saw becomes the turbo saw.
class TurboSawInfoWindow final : public BaseWindow {
public:
    Ref<CustomButton> closeButton;
    Ref<Image> sawImage;

    bool ShouldStopLevel() const override { return true; }

private:
    BOOST_DESCRIBE_CLASS(TurboSawInfoWindow, (BaseWindow), (closeButton, sawImage), (), ())
};

class TurboSawInfoWindowController final : public WindowController<TurboSawInfoWindow> {
public:
    // Reads the saw's icon from the services at once and keeps no reference to them in this class.
    explicit TurboSawInfoWindowController(const PerksServices& services);

private:
    Subscription closeClicks;
};

} // namespace View
