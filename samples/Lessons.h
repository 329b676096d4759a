#pragma once

#include "screens/tutorials/TutorialWindow.h"

/// The lessons of the game, each over the screen that it belongs to.
constexpr int LessonsCount = 13;
/// The template of the window that a lesson is about.
const char* GetScreenOfLesson(int lesson);

/// The screen is below the lesson's window, and filled already.
void ShowLesson(View::TutorialWindow& window, int lesson);
