#pragma once

#include <boost/describe/class.hpp>
#include <string>

/// The game's own parameters, as they are delivered: the texts hold whole JSON records, empty where there is
/// none. Whoever uses a record reads it.
struct NuviKitGameConfig {
    std::string levels_general_sequence;
    int win_level_coins_by_ads = 0;
    int win_window_ads_coins_from_level_number = 0;
    std::string boosters_remote_config;
    std::string player_upgrades_config;
    /// From this level on a win leads back to the main menu.
    int open_menu_level_number = 0;
    int rate_us_after_level_number = 6;
    int default_coins_count = 0;
    int should_enable_pre_boosters_and_speedster = 0;
    int is_save_bombs_enabled = 0;
    std::string revives_remote_config;
    std::string lives_remote_config;
    std::string gardeners_bag_remote_config;
    std::string gardeners_items_by_lose_streak_remote_config;
    std::string turbo_saw_remote_config;
    std::string camera_overrides;
    std::string daduvivor_uvavaz;
    int is_new_saw_visual = 0;

    BOOST_DESCRIBE_CLASS(NuviKitGameConfig, (),
                         (levels_general_sequence, win_level_coins_by_ads,
                          win_window_ads_coins_from_level_number, boosters_remote_config,
                          player_upgrades_config, open_menu_level_number, rate_us_after_level_number,
                          default_coins_count, should_enable_pre_boosters_and_speedster,
                          is_save_bombs_enabled, revives_remote_config, lives_remote_config,
                          gardeners_bag_remote_config, gardeners_items_by_lose_streak_remote_config,
                          turbo_saw_remote_config, camera_overrides, daduvivor_uvavaz, is_new_saw_visual),
                         (), ())
};
