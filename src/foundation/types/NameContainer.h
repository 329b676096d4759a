/*
 * Keeps a name and works out its upper, lower and snake case forms when they are first asked for.
 * The getters go through Cached, which converts once and then returns the stored form. Since no
 * method changes the name, a stored form can't go stale.
 */
#pragma once

#include "foundation/extensions/StringExtensions.h"

#include <optional>

namespace QorCommon {

enum class CaseType { None, Upper, Lower, Snake };

/// A name that remembers its other forms.
class NameContainer final {
public:
    explicit NameContainer(std::string name = "") : name(std::move(name)) {}

    // The references that the getters return last no longer than this object.
    const std::string& Name() const { return name; }
    const std::string& UpperCaseName() const { return Cached(cachedUpperCaseName, ToUpper); }
    const std::string& LowerCaseName() const { return Cached(cachedLowerCaseName, ToLower); }
    const std::string& SnakeCaseName() const { return Cached(snakeCaseName, ToSnakeCase); }
    const std::string& GetName(CaseType caseType) const {
        switch (caseType) {
        case CaseType::Upper: return UpperCaseName();
        case CaseType::Lower: return LowerCaseName();
        case CaseType::Snake: return SnakeCaseName();
        default: return name;
        }
    }

private:
    const std::string& Cached(std::optional<std::string>& form,
                              std::string (*convert)(std::string_view)) const {
        if (!form) form = convert(name);
        return *form;
    }

    std::string name;
    // Filled by const getters, so first calls from two threads at once need a lock.
    mutable std::optional<std::string> cachedUpperCaseName, cachedLowerCaseName, snakeCaseName;
};

} // namespace QorCommon
