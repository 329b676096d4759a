#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"

COMPONENT(Engine::Label)

namespace Engine {

float Label::GetPreferredWidth() const { return 0; }
float Label::GetPreferredHeight(float width) const { return 0; }
int Label::CountGlyphs() const { return 0; }
std::size_t Label::GetLook() const { return LookOf(text); }
void Label::Build(UiMesh& mesh) const {}

} // namespace Engine
