#include "engine/audio/Audio.h"

namespace Engine {

struct Audio::Device {};

Audio::Audio(const Clock&) : device(std::make_unique<Device>()) {}
Audio::~Audio() = default;
bool Audio::OpenDevice() { return false; }
void Audio::SetMasterVolume(float) {}
void Audio::Update() {}
int Audio::CountActive() const { return 0; }

} // namespace Engine
