namespace Vantor.Render;

/// <summary>Marks the object that holds a scene's lights.</summary>
public sealed class LightingSettingMgr : Component;
