using Vantor.Battle.Define;

namespace Vantor.Battle.Components.Events;

/// <summary>Something to be shown from a certain frame on.</summary>
public abstract class BaseTriggerData(E_Action action, int id, int beginFps, int endFps)
{
    /// <summary>Whom it is about; 0 for nobody.</summary>
    public readonly int id = id;

    /// <summary>The logic frame in which it begins.</summary>
    public readonly int beginFps = beginFps;

    /// <summary>By this logic frame it should be over.</summary>
    public readonly int endFps = endFps;

    public E_Action eAction { get; } = action;
}

public abstract class TriggerData<T>(E_Action action, int id, int beginFps, int endFps, T data) : BaseTriggerData(action, id, beginFps, endFps)
    where T : struct, IBattleAction
{
    public T structData { get; } = data;
}
