namespace Vantor.Data.Scheme.Info;

/// <summary>Settings that come as an asset. The type has no members yet.</summary>
public sealed class GameSetting : EngineObject;
