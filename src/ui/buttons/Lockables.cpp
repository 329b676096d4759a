/*
 * Swaps the colour, text style or picture of an element when it is locked or unlocked, then tells
 * the listeners. The graphic and image versions remember their normal look from the element, while
 * the text version takes both looks from its fields.
 */
#include "ui/buttons/Lockables.h"

COMPONENT(QorCommon::LockableGraphic)
COMPONENT(QorCommon::LockableText)
COMPONENT(QorCommon::LocakbleImage)

namespace QorCommon {

// Can run twice: it fills only what is still unset, so a second run after Lock does not take the
// locked colour for the normal one.
void LockableGraphic::Created() {
    if (!graphic) graphic = GetObject().Get<Graphic>();
    if (graphic && !normalColor) normalColor = graphic->color;
}

void LockableGraphic::Lock() {
    Created(); // a button above it may lock it before its turn
    if (graphic) graphic->color = lockedColor;
    OnLockStateChanged.Raise(true);
}

void LockableGraphic::Unlock() {
    // With a graphic present, normalColor must be filled by now, through Created or an earlier
    // Lock.
    if (graphic) graphic->color = *normalColor;
    OnLockStateChanged.Raise(false);
}

void LockableText::Set(const Color& color, const TextMaterial& material, bool isLocked) {
    if (text) {
        text->color = color;
        material.Apply(*text);
    }
    OnLockStateChanged.Raise(isLocked);
}

void LocakbleImage::Created() {
    if (!image) image = GetObject().Get<Image>();
    if (image && unlockedSprite.GetName().empty()) unlockedSprite = image->sprite;
}

void LocakbleImage::Lock() {
    // Records the present picture as the unlocked one before it is replaced.
    Created();
    if (image) image->sprite = lockedSprite;
    OnLockStateChanged.Raise(true);
}

void LocakbleImage::Unlock() {
    if (image) image->sprite = unlockedSprite;
    OnLockStateChanged.Raise(false);
}

} // namespace QorCommon
