namespace Vantor.Data.Scheme.Info;

/// <summary>Kept for settings that come as an asset. There are none yet.</summary>
public sealed class GameSetting : EngineObject;
