namespace Vantor.Game.WorldMap;

/// <summary>The key of a value that the <see cref="DelayTaskManager"/> stores for its tasks.</summary>
public sealed record TaskParamKey<T>(string Name);
