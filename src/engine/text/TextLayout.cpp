/*
 * Splits shaped text into lines greedily and puts the glyphs of one line into the order in which
 * the eye sees them. The constructor walks over the clusters, remembers where the line could last
 * be split, and hands finished ranges to AddLine, which stacks them downwards in `height`. Place
 * takes such a line and needs the same ShapedText that it was made from.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>

namespace Engine {

TextLayout::TextLayout(const ShapedText& text, float limit) {
    const auto& clusters = text.clusters;
    const int count = int(clusters.size());
    int from = 0, lastBreak = 0, lastPhrase = 0;
    float length = 0;
    const auto begin = [&](int next) {
        from = lastBreak = lastPhrase = next;
        length = 0;
    };
    for (int i = 0; i < count; ++i) {
        const auto& cluster = clusters[std::size_t(i)];
        if (cluster.isLineFeed) {
            AddLine(text, from, i);
            begin(i + 1);
            continue;
        }
        if (cluster.mayBreak && i > from) lastBreak = i;
        if (cluster.beginsPhrase && i > from) lastPhrase = i;
        // Spaces cause no break, and a line takes at least one cluster, so the loop gets on even
        // with a tiny limit. The tolerance keeps rounding from breaking a line that just fits.
        if (!cluster.isSpace && i > from && length + cluster.advance > limit * 1.0001f) {
            hasBrokenWord |= lastBreak == from;
            hasBrokenPhrase |= lastPhrase == from;
            // Best is the last start of a phrase, then the last word break; failing both, the word
            // is cut here.
            const int next = lastPhrase > from ? lastPhrase : lastBreak > from ? lastBreak : i;
            AddLine(text, from, next);
            begin(next);
            i = next - 1; // the rest of it belongs to the new line
            continue;
        }
        hasBrokenWord |= !cluster.isSpace && i == from && cluster.advance > limit * 1.0001f;
        length += cluster.advance;
    }
    // Empty text still gets one line, and so does the place behind a final line feed.
    if (from < count || lines.empty() || clusters.back().isLineFeed) AddLine(text, from, count);
}

void TextLayout::AddLine(const ShapedText& text, int from, int to) {
    while (to > from && text.clusters[std::size_t(to - 1)].isSpace) --to;
    Line line{from, to};
    float size = 0;
    for (int i = from; i < to; ++i) {
        const auto& cluster = text.clusters[std::size_t(i)];
        line.width += cluster.advance;
        size = std::max(size, text.rich.styles[std::size_t(cluster.character)].size);
    }
    if (from == to) size = 1;
    // For size 1 the baseline lies (1.2 + 0.72) / 2 = 0.96 down, which leaves 0.24 above and below
    // the capitals.
    line.baseline = height + size * (LineHeight + CapitalHeight) / 2;
    height += size * LineHeight;
    width = std::max(width, line.width);
    lines.push_back(line);
}

std::vector<TextLayout::PlacedGlyph> TextLayout::Place(const ShapedText& text, const Line& line) {
    const auto characterAt = [&](int cluster) {
        return cluster < int(text.clusters.size()) ? text.clusters[std::size_t(cluster)].character
                                                   : int(text.rich.text.size());
    };
    const int from = characterAt(line.from), to = characterAt(line.to);
    std::vector<const ShapedText::Run*> runs;
    int highest = 0;
    for (const auto& run : text.runs) {
        if (run.from >= to || run.to <= from) continue;
        runs.push_back(&run);
        highest = std::max(highest, run.level);
    }
    // From the innermost direction outwards, turn round whatever stands in it.
    for (int level = highest; level > 0; --level)
        for (auto begin = runs.begin(); begin != runs.end();) {
            const auto isInner = [level](const ShapedText::Run* run) { return run->level >= level; };
            begin = std::find_if(begin, runs.end(), isInner);
            const auto end = std::find_if_not(begin, runs.end(), isInner);
            // With levels 0 1 2 1 for runs A B C D, level 2 turns C alone, then level 1 turns B C
            // D: the result is A D C B.
            std::reverse(begin, end);
            begin = end;
        }
    std::vector<PlacedGlyph> placed;
    float x = 0;
    for (const auto* run : runs)
        for (int i = run->firstGlyph; i < run->lastGlyph; ++i) {
            const auto& glyph = text.glyphs[std::size_t(i)];
            // A run may reach beyond this line, so its glyphs are checked singly.
            if (glyph.character < from || glyph.character >= to) continue;
            placed.push_back({i, x});
            x += glyph.advance;
        }
    return placed;
}

} // namespace Engine
