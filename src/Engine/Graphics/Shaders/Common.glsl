#version 330 core
uniform mat4 _ViewProjection;
uniform vec4 _CameraPosition;
uniform vec4 _LightDirection; // where the light shines
uniform vec4 _LightColor;     // its opacity is the shadows'
uniform vec4 _Time;           // seconds of game time
