namespace Vantor.Render;

/// <summary>Marks the scene object that has the main light. Nothing looks for this mark yet.</summary>
public sealed class LightingSettingMgr : Component;
