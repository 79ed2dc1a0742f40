#version 330 core
uniform mat4 _ViewProjection; // for positions relative to the camera, see ToScreen
uniform vec4 _CameraPosition;
uniform vec4 _LightDirection; // direction in which the light shines
uniform vec4 _LightColor;     // its alpha is the opacity of shadows
uniform vec4 _Time;           // seconds of game time
