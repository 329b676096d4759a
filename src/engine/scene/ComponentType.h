#pragma once

#include "engine/data/Records.h"
#include "engine/scene/Component.h"
#include "engine/scene/World.h"

#include <functional>
#include <unordered_map>

/// Makes a component known to templates under its own name, with the fields that its description lists:
///
///     class Spin final : public Engine::Component { … BOOST_DESCRIBE_CLASS(Spin, (), (), (), (speed)) };
///     COMPONENT(Spin) // in Spin.cpp, outside of every namespace
///
/// A field may be any record, a Ref<> (in templates a path from its object), or an Asset<> (a name).
/// Without fields: BOOST_DESCRIBE_CLASS(Spin, (), (), (), ()).
#define COMPONENT(Type)                                                                                      \
    static const bool BOOST_PP_CAT(isKnown, __COUNTER__) =                                                   \
        Engine::ComponentType::Add(Engine::ComponentType::Of<Type>(#Type));
#include <boost/preprocessor/cat.hpp>

namespace Engine {

/// What became of each object and component of a tree that was copied.
using Copies = std::unordered_map<const Object*, Object*>;

/// How to make a kind of component, fill it from JSON and copy it.
class ComponentType final {
public:
    std::string name; // without its namespaces
    std::function<Component&(SceneObject&)> add;
    std::function<void(Component&, const Json&, RecordReading&)> read;
    std::function<void(const Component& from, Component& to)> copy;
    /// Points references that lead into the copied tree to the copies.
    std::function<void(Component&, const Copies&)> redirect;

    static bool Add(ComponentType type);
    static const ComponentType* Find(std::string_view name);
    static const ComponentType* Find(const Component& component);

    template <class T> static ComponentType Of(std::string_view qualifiedName);

private:
    std::size_t typeHash = 0;
};

namespace Detail {

template <class T> struct IsRef : std::false_type {};
template <class T> struct IsRef<Ref<T>> : std::true_type {};

template <class T> void Redirect(T& value, const Copies& copies);

/// Named, not a lambda, so that classes share what is made for their base.
struct RedirectedFields {
    const Copies& copies;
    template <class Field> void operator()(const char*, Field& field) const { Redirect(field, copies); }
};

template <class T> void Redirect(T& value, const Copies& copies) {
    if constexpr (IsRef<T>::value) {
        using Target = std::remove_pointer_t<decltype(value.Get())>;
        const Object* object = nullptr;
        if constexpr (std::is_base_of_v<Object, Target>)
            object = value.Get();
        else
            object = dynamic_cast<const Object*>(value.Get());
        if (const auto found = copies.find(object); object && found != copies.end()) {
            if constexpr (std::is_base_of_v<Object, Target>)
                value = static_cast<Target*>(found->second);
            else
                value = dynamic_cast<Target*>(found->second);
        }
    } else if constexpr (HasCodec<T> || std::is_arithmetic_v<T> || std::is_enum_v<T> ||
                         std::is_same_v<T, std::string>) {
    } else if constexpr (IsOptional<T>::value) {
        if (value) Redirect(*value, copies);
    } else if constexpr (IsMap<T>) {
        for (auto& [key, item] : value) Redirect(item, copies);
    } else if constexpr (IsList<T> || IsArray<T>::value) {
        if constexpr (!std::is_same_v<typename T::value_type, bool>)
            for (auto& item : value) Redirect(item, copies);
    } else if constexpr (IsRecord<T>)
        ForEachField(value, RedirectedFields{copies});
}

template <class T> void CopyFields(const T& from, T& to) {
    boost::mp11::mp_for_each<describe::describe_members<T, AnyAccess>>(
        [&](auto member) { to.*member.pointer = from.*member.pointer; });
    boost::mp11::mp_for_each<describe::describe_bases<T, AnyAccess>>([&](auto base) {
        using Base = typename decltype(base)::type;
        CopyFields<Base>(from, to);
    });
}

void ReadComponent(const Json& json, const FieldsToRead& fields, RecordReading& reading);

SceneObject* FindReferred(const Json& json, RecordReading& reading);

} // namespace Detail

/// In templates a reference is a path from the component's object: "Scaler/Model", "..", "".
template <class T> struct RecordCodec<Ref<T>> {
    /// References live in templates, never in saved data.
    static std::nullptr_t Write(const Ref<T>&) { return nullptr; }
    static void Read(const Json& json, Ref<T>& ref, RecordReading& reading) {
        SceneObject* object = Detail::FindReferred(json, reading);
        if (!object) return;
        if constexpr (std::is_same_v<T, SceneObject>)
            ref = object;
        else if (T* component = object->Get<T>())
            ref = component;
        else
            reading.Problem("no such component at " + Detail::Show(json));
    }
};

template <class T> ComponentType ComponentType::Of(std::string_view qualifiedName) {
    ComponentType type;
    type.name = qualifiedName.substr(qualifiedName.rfind(':') + 1);
    type.typeHash = typeid(T).hash_code();
    type.add = [](SceneObject& object) -> Component& { return object.Add<T>(); };
    type.read = [](Component& component, const Json& json, RecordReading& reading) {
        Detail::FieldsToRead fields;
        ForEachField(static_cast<T&>(component), fields);
        Detail::ReadComponent(json, fields, reading);
    };
    type.copy = [](const Component& from, Component& to) {
        Detail::CopyFields(static_cast<const T&>(from), static_cast<T&>(to));
    };
    type.redirect = [](Component& component, const Copies& copies) {
        ForEachField(static_cast<T&>(component), Detail::RedirectedFields{copies});
    };
    return type;
}

} // namespace Engine
