#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Something that looks different, or rests, while it is locked.
class ILockable {
public:
    Event<bool /*locked now*/> OnLockStateChanged;

    virtual ~ILockable() = default;
    virtual void Lock() = 0;
    virtual void Unlock() = 0;
};

} // namespace QorCommon
