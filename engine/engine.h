// All of the layer at once, by subject: for tests and small programs. The game includes what it names.
#pragma once

// Objects and their containers
#include "engine/Array.h"
#include "engine/AutoreleasePool.h"
#include "engine/Dictionary.h"
#include "engine/Object.h"
#include "engine/Ref.h"
#include "engine/String.h"
#include "engine/ThreadHelper.h"

// Places, sizes, colours
#include "engine/Color3.h"
#include "engine/Color4.h"
#include "engine/Point.h"
#include "engine/Rect.h"
#include "engine/Size.h"
#include "engine/Transform.h"

// Calls to members, now or later
#include "engine/Call.h"
#include "engine/CallAction.h"

// What stands in a scene
#include "engine/BarTimer.h"
#include "engine/Children.h"
#include "engine/ColorLayer.h"
#include "engine/ColorNode.h"
#include "engine/KeyboardInfo.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Node.h"
#include "engine/ParallaxNode.h"
#include "engine/ParticleSystem.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "engine/TextField.h"
#include "engine/TextFieldDelegate.h"

// What happens to it over time
#include "engine/Action.h"
#include "engine/Animate.h"
#include "engine/Delay.h"
#include "engine/EaseBackOut.h"
#include "engine/EaseIn.h"
#include "engine/FadeIn.h"
#include "engine/FadeOut.h"
#include "engine/FadeTo.h"
#include "engine/Follow.h"
#include "engine/IntervalAction.h"
#include "engine/MoveBy.h"
#include "engine/MoveTo.h"
#include "engine/RepeatForever.h"
#include "engine/RotateTo.h"
#include "engine/ScaleTo.h"
#include "engine/Sequence.h"
#include "engine/Spawn.h"
#include "engine/Tween.h"
#include "engine/TweenTarget.h"

// The player's finger
#include "engine/Touch.h"
#include "engine/TouchDelegate.h"
#include "engine/TouchDispatcher.h"

// Frames, scene changes, timers
#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/FadeTransition.h"
#include "engine/Hooks.h"
#include "engine/MainThread.h"
#include "engine/Scheduler.h"
#include "engine/View.h"

// Pictures
#include "engine/Animation.h"
#include "engine/Animations.h"
#include "engine/Image.h"
#include "engine/RenderTexture.h"
#include "engine/SpriteFrame.h"
#include "engine/SpriteFrames.h"
#include "engine/Texture.h"
#include "engine/Textures.h"

// Files and their formats
#include "engine/FileFallback.h"
#include "engine/Files.h"
#include "engine/JsonValue.h"
#include "engine/PropertyList.h"
#include "engine/TiledMap.h"
#include "engine/ZipArchive.h"

// Drawing by hand
#include "engine/Draw.h"
#include "engine/GL.h"
#include "engine/Scissor.h"
#include "engine/ShaderProgram.h"
#include "engine/Shaders.h"

// Texts
#include "engine/Regex.h"
#include "engine/TextBitMap.h"
#include "engine/TextItem.h"

// Services
#include "engine/Audio.h"
#include "engine/Clock.h"
#include "engine/Jni.h"
#include "engine/Log.h"
#include "engine/Notifications.h"
#include "engine/Random.h"
#include "engine/UserDefaults.h"

// Tests
#include "engine/Input.h"
#include "engine/Journal.h"
