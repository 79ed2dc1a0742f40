namespace Vantor.Render;

/// <summary>Marks the object with the main light. Nothing looks for this mark yet.</summary>
public sealed class LightingSettingMgr : Component;
