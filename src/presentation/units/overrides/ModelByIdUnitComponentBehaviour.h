#pragma once

#include "engine/render/Mesh.h"
#include "engine/scene/Template.h"
#include "presentation/units/UnitComponentBehaviour.h"

namespace View::Units {

/// One thing with several faces: the units of a level take turns, and each keeps its own whenever its view
/// comes back. It stands before the parts that let the view break and burst.
class ModelByIdUnitComponentBehaviour final : public UnitComponentBehaviour {
public:
    /// What is left empty stays as the view has it.
    struct Model {
        Asset<Mesh> mesh;
        TemplateAsset breakableObjectPrefab, cutEffectHandler;
        BOOST_DESCRIBE_CLASS(Model, (), (mesh, breakableObjectPrefab, cutEffectHandler), (), ())
    };
    std::vector<Model> models;

private:
    void TryConnectUnitInternal() override;
    template <class T> void Replace(T& part, const T& replacement);
    BOOST_DESCRIBE_CLASS(ModelByIdUnitComponentBehaviour, (), (models), (), ())
};

} // namespace View::Units
