/*
 * Flattens the objects below each root canvas into parts, one for each canvas with a drawing order
 * of its own, and turns every part into a layer of batches. Arrange walks the objects only when
 * the tree has changed, and notes which fade and mask apply to each item as indices. Refresh then
 * works out alphas and clips, asks the graphics for changes and assembles only the parts that need
 * it. Collect runs this for the whole world and returns the layers sorted by canvas.
 */
#include "engine/ui/UiTree.h"

#include "engine/core/NextNumber.h"
#include "engine/render/Graphics.h"
#include "engine/render/Particles.h"
#include "engine/scene/World.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

#include <algorithm>
#include <cmath>

namespace Engine {

std::vector<UiTree*> UiTree::GetAll(World& world) {
    std::vector<UiTree*> all;
    for (Canvas* canvas : world.graphics.canvases) {
        if (!canvas->IsRoot()) continue;
        SceneObject& root = canvas->GetObject();
        // The tree is made on first use and belongs to its canvas.
        if (!canvas->tree) canvas->tree = std::make_unique<UiTree>(root);
        UiTree& tree = *canvas->tree;
        all.push_back(&tree);
        if (!tree.IsArranged()) tree.Arrange();
    }
    return all;
}

bool UiTree::IsArranged() const {
    // The version is compared first, so the stored canvas pointers are read only while it is
    // unchanged. hasOwnOrder is compared by value, since it decides where parts are split.
    return treeVersion == root.GetTreeVersion() &&
           std::all_of(orders.begin(), orders.end(),
                       [](const auto& order) { return order.first->hasOwnOrder == order.second; });
}

void UiTree::Arrange() {
    treeVersion = root.GetTreeVersion();
    // The new parts have empty layers, so the next Refresh has to assemble them all.
    isStale = true;
    parts.clear();
    orders.clear();
    fades.clear();
    masks.clear();
    Walk(root, 0, -1, -1);
}

std::vector<UiTree::Part*> UiTree::GetParts(World& world) {
    std::vector<Part*> all;
    for (UiTree* tree : GetAll(world))
        for (const auto& part : tree->parts) all.push_back(part.get());
    // Stable, so parts with equal sortingOrder keep the order of the walk, and a nested canvas
    // stays above the one around it.
    std::stable_sort(all.begin(), all.end(), [](const Part* a, const Part* b) {
        return a->canvas->sortingOrder < b->canvas->sortingOrder;
    });
    return all;
}

void UiTree::Walk(SceneObject& object, std::size_t part, int fade, int mask) {
    if (!object.IsActive()) return;
    const int outerMask = mask;
    // Held back until all components are seen: a canvas or group further down the list still
    // applies to graphics listed before it.
    std::vector<Item> own;
    for (const auto& component : object.GetComponents()) {
        if (auto* canvas = dynamic_cast<Canvas*>(component.get())) {
            // Leaves out this object with everything below it.
            if (!canvas->IsRunning()) return;
            orders.emplace_back(canvas, canvas->hasOwnOrder);
            fades.push_back({nullptr, canvas, fade});
            fade = int(fades.size()) - 1;
            // The first canvas opens a part whatever its setting, so there is one for the items to
            // go to. A nested canvas without its own order adds only its fade.
            if (!parts.empty() && !canvas->hasOwnOrder) continue;
            part = parts.size();
            parts.push_back(std::make_unique<Part>(Part{canvas, {}, {}}));
        } else if (!component->IsRunning())
            continue;
        else if (auto* graphic = dynamic_cast<Graphic*>(component.get()))
            own.push_back({graphic, &graphic->GetRectTransform()});
        else if (auto* particles = dynamic_cast<ParticleSystem*>(component.get()))
            own.push_back({nullptr, nullptr, particles});
        else if (auto* fading = dynamic_cast<CanvasGroup*>(component.get())) {
            fades.push_back({fading, nullptr, fade});
            fade = int(fades.size()) - 1;
        } else if (auto* hiding = dynamic_cast<Mask*>(component.get())) {
            masks.push_back({hiding, mask});
            mask = int(masks.size()) - 1;
        }
    }
    for (Item& item : own) {
        item.fade = fade;
        item.mask = outerMask; // a mask hides what is below it, not its own object
        parts[part]->items.push_back(item);
    }
    // The indices are passed by value, so a group or mask here reaches the children but not the
    // siblings.
    for (int i = 0; i < object.GetChildCount(); ++i) Walk(object.GetChild(i), part, fade, mask);
}

// Builds the two rows that take a screen point to its share of the mask's rectangle. An upright,
// unscaled mask 200 wide with its centre at x = 500 gets u = (1/200, 0, -2): x = 400 gives 0 and x
// = 600 gives 1.
static UiLayer::Clip ClipOf(const Mask& mask) {
    UiLayer::Clip clip{mask.sprite.Share()};
    clip.isInverted = mask.isInverted;
    const Rect rect = mask.GetObject().Get<RectTransform>()->GetRect();
    const Mat4 toLocal = glm::inverse(mask.GetTransform().GetMatrix());
    const Vec2 size = rect.Size();
    // An empty rectangle would divide by zero, and a matrix scaled to nothing has no finite
    // inverse.
    if (size.x <= 0 || size.y <= 0 || !std::isfinite(toLocal[0][0])) { // nothing lies within
        // Gives -1 for every point, which is outside 0 to 1: a plain mask hides everything, an
        // inverted one nothing.
        clip.u = clip.v = {0, 0, -1};
        return clip;
    }
    clip.u = Vec3(toLocal[0][0], toLocal[1][0], toLocal[3][0] - rect.min.x) / size.x;
    clip.v = Vec3(toLocal[0][1], toLocal[1][1], toLocal[3][1] - rect.min.y) / size.y;
    return clip;
}

float UiTree::Fade::GetAlpha() const { return group ? Clamp01(group->alpha) : canvas->isDrawn ? 1 : 0; }

void UiTree::RefreshScopes() {
    std::vector<float> newAlphas;
    // An outer scope is entered before those within it, so one pass is enough: a canvas at 1, a
    // group at 0.5 and another 0.5 inside it give 1, 0.5 and 0.25.
    for (const Fade& fade : fades)
        newAlphas.push_back(fade.GetAlpha() * (fade.outer < 0 ? 1 : newAlphas[std::size_t(fade.outer)]));
    std::vector<std::vector<UiLayer::Clip>> newClips;
    for (const auto& [mask, outer] : masks) {
        // Each entry holds the outer masks' clips as well as its own, so an item needs just one
        // index.
        auto all = outer < 0 ? std::vector<UiLayer::Clip>() : newClips[std::size_t(outer)];
        all.push_back(ClipOf(*mask));
        newClips.push_back(std::move(all));
    }
    // Has to compare before the old values are replaced. One changed alpha or clip marks all parts
    // of the tree.
    isStale = isStale || newAlphas != alphas || newClips != clips;
    alphas = std::move(newAlphas);
    clips = std::move(newClips);
}

void UiTree::Refresh() {
    RefreshScopes();
    for (const auto& part : parts) {
        const float scale = part->canvas->GetScaleFactor();
        bool isChanged = isStale;
        // Watch is called for every graphic, even once a change is known; a short-circuit on
        // isChanged would skip the rest.
        for (const Item& item : part->items)
            isChanged |= item.graphic && item.graphic->Watch(item.rect->GetRect(), scale);
        if (isChanged) Assemble(*part);
    }
    isStale = false;
}

void UiTree::Assemble(Part& part) const {
    // Parts that are not assembled keep their number, which tells that their layer is the same.
    part.layer.version = NextNumber();
    part.layer.vertices.clear();
    part.layer.batches.clear();
    for (const Item& item : part.items) Add(part.layer, item);
}

// Returns the last batch if the item can join it, with the same texture and clips and no particles
// on either side, else a new one. The reference holds only until another batch is added.
UiLayer::Batch& UiTree::Continue(UiLayer& layer, const std::shared_ptr<Texture>& texture,
                                 const Item& item) const {
    static const std::vector<UiLayer::Clip> none;
    const auto& wanted = item.mask < 0 ? none : clips[std::size_t(item.mask)];
    if (!layer.batches.empty()) {
        UiLayer::Batch& last = layer.batches.back();
        if (!item.particles && !last.particles && last.texture == texture && last.clips == wanted)
            return last;
    }
    UiLayer::Batch& batch = layer.batches.emplace_back();
    batch.texture = texture;
    batch.firstVertex = int(layer.vertices.size());
    batch.clips = wanted;
    return batch;
}

void UiTree::Add(UiLayer& layer, const Item& item) const {
    const float alpha = item.fade < 0 ? 1 : alphas[std::size_t(item.fade)];
    // What is fully faded adds neither vertices nor a batch, so its neighbours can still share
    // one.
    if (alpha <= 0) return;
    if (item.particles) {
        UiLayer::Batch& batch = Continue(layer, nullptr, item);
        batch.particles = item.particles;
        batch.alpha = alpha;
        return;
    }
    const UiMesh& mesh = item.graphic->mesh;
    const Mat4& matrix = item.graphic->seenMatrix;
    // The matrix columns give the local axes and the origin in pixels; depth is dropped.
    const Vec2 right = matrix[0], up = matrix[1];
    Vec2 origin = matrix[3];
    const bool isUpright = right.y == 0 && up.x == 0;
    // An origin of 10.4 becomes 10, which puts the mesh's points on whole pixels. While moving it
    // would advance in whole-pixel steps, and when rotated rounding would not align the points.
    if (mesh.isPixelExact && isUpright && !item.graphic->isMoving) origin = glm::round(origin);
    for (std::size_t i = 0; i < mesh.parts.size(); ++i) {
        const std::size_t end =
            i + 1 < mesh.parts.size() ? std::size_t(mesh.parts[i + 1].firstVertex) : mesh.vertices.size();
        const std::size_t begin = std::size_t(mesh.parts[i].firstVertex);
        if (begin == end) continue;
        // Must come before the vertices are appended, because a new batch takes the current vertex
        // count as its first vertex.
        Continue(layer, mesh.parts[i].texture, item).vertexCount += int(end - begin);
        for (std::size_t k = begin; k < end; ++k) {
            UiVertex vertex = mesh.vertices[k];
            vertex.position = origin + right * vertex.position.x + up * vertex.position.y;
            vertex.color.a *= alpha;
            layer.vertices.push_back(vertex);
        }
    }
}

std::vector<const UiLayer*> UiLayer::Collect(World& world) {
    for (UiTree* tree : UiTree::GetAll(world)) tree->Refresh();
    GlyphAtlas::ForgetWhenFull();
    std::vector<const UiLayer*> layers;
    // The pointers lead into the trees' own parts, so a later Arrange makes them invalid.
    for (const UiTree::Part* part : UiTree::GetParts(world)) layers.push_back(&part->layer);
    return layers;
}

} // namespace Engine
