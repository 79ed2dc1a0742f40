namespace Vantor.Data.Scheme.Info;

/// <summary>The type of settings that are loaded as an asset. There are none yet.</summary>
public sealed class GameSetting : EngineObject;
