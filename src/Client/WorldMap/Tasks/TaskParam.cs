namespace Vantor.Game.WorldMap;

/// <summary>The name and type of a value that a task needs. The value is stored in the <see cref="DelayTaskManager"/> until the task runs.</summary>
public sealed record TaskParam<T>(string Name);
