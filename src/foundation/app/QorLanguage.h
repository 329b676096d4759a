#pragma once

#include <boost/describe/enum.hpp>
#include <string_view>

namespace QorCommon {

/// The languages, by the numbers under which they are stored.
BOOST_DEFINE_ENUM_CLASS(QorLanguage, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese,
                        Czech, Danish, Dutch, English, Estonian, Faroese, Finnish, French, German, Greek,
                        Hebrew, Hugarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian,
                        Lithuanian, Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak,
                        Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese, ChineseSimplified,
                        ChineseTraditional, Unknown, Hindi)

/// "en", "zh-Hans"; empty for none of them.
std::string_view GetLanguageCode(QorLanguage language);

} // namespace QorCommon
