#pragma once

#include <boost/describe/class.hpp>
#include <initializer_list>

namespace QorCommon {

/// A set of enumeration members: a member numbered n is bit n.
template <class T> struct EnumFlag {
    int value = 0;

    void AddFlag(T flag) { value |= BitOf(flag); }
    void RemoveFlag(T flag) { value &= ~BitOf(flag); }
    bool Has(T flag) const { return value & BitOf(flag); }
    /// Every one of them.
    bool Has(std::initializer_list<T> flags) const { return (value & BitsOf(flags)) == BitsOf(flags); }
    /// These and no others.
    bool IsEqualOr(std::initializer_list<T> flags) const { return value == BitsOf(flags); }

    bool operator==(const EnumFlag&) const = default;
    BOOST_DESCRIBE_CLASS(EnumFlag, (), (value), (), ())

private:
    static int BitOf(T flag) { return 1 << (int(flag) & 31); }
    static int BitsOf(std::initializer_list<T> flags) {
        int bits = 0;
        for (const T flag : flags) bits |= BitOf(flag);
        return bits;
    }
};

} // namespace QorCommon
