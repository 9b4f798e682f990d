// All of the layer at once, by subject: for tests and small programs. The game includes what it names.
#pragma once

// Objects and their containers
#include "engine/objects/Array.h"
#include "engine/objects/AutoreleasePool.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"
#include "engine/objects/String.h"
#include "engine/objects/ThreadHelper.h"

// Places, sizes, colours
#include "engine/geometry/Color3.h"
#include "engine/geometry/Color4.h"
#include "engine/geometry/Point.h"
#include "engine/geometry/Rect.h"
#include "engine/geometry/Size.h"
#include "engine/geometry/Transform.h"

// Calls to members, now or later
#include "engine/objects/Call.h"
#include "engine/actions/CallAction.h"

// What stands in a scene
#include "engine/nodes/BarTimer.h"
#include "engine/nodes/Children.h"
#include "engine/nodes/ColorLayer.h"
#include "engine/nodes/ColorNode.h"
#include "engine/input/KeyboardInfo.h"
#include "engine/text/Label.h"
#include "engine/nodes/Layer.h"
#include "engine/nodes/Node.h"
#include "engine/nodes/ParallaxNode.h"
#include "engine/nodes/ParticleSystem.h"
#include "engine/nodes/Scene.h"
#include "engine/nodes/Sprite.h"
#include "engine/input/TextField.h"
#include "engine/input/TextFieldDelegate.h"

// What happens to it over time
#include "engine/actions/Action.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Delay.h"
#include "engine/actions/changes/EaseBackOut.h"
#include "engine/actions/changes/EaseIn.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/Follow.h"
#include "engine/actions/IntervalAction.h"
#include "engine/actions/changes/MoveBy.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/changes/RotateTo.h"
#include "engine/actions/changes/ScaleTo.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/Tween.h"
#include "engine/actions/changes/TweenTarget.h"

// The player's finger
#include "engine/input/Touch.h"
#include "engine/input/TouchDelegate.h"
#include "engine/input/TouchDispatcher.h"

// Frames, scene changes, timers
#include "engine/platform/Application.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/FadeTransition.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/MainThread.h"
#include "engine/nodes/Scheduler.h"
#include "engine/platform/View.h"

// Pictures
#include "engine/actions/Animation.h"
#include "engine/actions/Animations.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/RenderTexture.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/SpriteFrames.h"
#include "engine/drawing/Texture.h"
#include "engine/drawing/Textures.h"

// Files and their formats
#include "engine/files/FileFallback.h"
#include "engine/files/Files.h"
#include "engine/files/JsonValue.h"
#include "engine/files/PropertyList.h"
#include "engine/files/TiledMap.h"
#include "engine/files/ZipArchive.h"

// Drawing by hand
#include "engine/drawing/Draw.h"
#include "engine/drawing/GL.h"
#include "engine/drawing/Scissor.h"
#include "engine/drawing/ShaderProgram.h"
#include "engine/drawing/Shaders.h"

// Texts
#include "engine/text/Regex.h"
#include "engine/text/TextBitMap.h"
#include "engine/text/TextItem.h"

// Services
#include "engine/platform/Audio.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Jni.h"
#include "engine/platform/Log.h"
#include "engine/objects/Notifications.h"
#include "engine/platform/Random.h"
#include "engine/files/UserDefaults.h"

// Tests
#include "engine/input/Input.h"
#include "engine/platform/Journal.h"
