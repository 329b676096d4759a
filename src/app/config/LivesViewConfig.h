#pragma once

#include "engine/render/Texture.h"
#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>

namespace VortaConfigs::Lives {

/// The pictures of a life; `content/config/lives_view_config.json`.
struct LivesViewConfig {
    Asset<Texture> lifeBarIcon;
    /// Among what is lost with a level.
    Asset<Texture> loseItemIcon;

    static LivesViewConfig Load();

    BOOST_DESCRIBE_CLASS(LivesViewConfig, (), (lifeBarIcon, loseItemIcon), (), ())
};

} // namespace VortaConfigs::Lives
