using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>
/// Processes all actions of one kind, such as moving or hiding an entity. Systems override <see cref="Execute"/> to begin an action, or
/// <see cref="Continue"/> to work on it in each tick.
/// </summary>
public abstract class ProcessingSys<TEvent, TAction> : ISystem
    where TEvent : CompEvent<TAction>, new()
    where TAction : struct, IBattleAction
{
    [Injected] private readonly EntityFilter<TEvent>? _events = null;
    private readonly Step<TAction> _step;

    protected ProcessingSys() => _step = Continue;

    /// <summary>Runs an action for one tick. Returns whether the action continues in the next tick.</summary>
    protected delegate bool Step<T>(ref T action);

    /// <summary>Length of the current tick in seconds.</summary>
    protected static float TickSeconds => BattleScheduler.singleton.CSliceTime * 0.001f;

    public virtual void Init()
    {
    }

    public virtual void Run() => Run(_events!, _step);

    public virtual void Destroy()
    {
    }

    /// <summary>Processes the actions of one kind. A system that handles two kinds also calls this for the second one.</summary>
    protected void Run<TOther, T>(EntityFilter<TOther> events, Step<T> step)
        where TOther : CompEvent<T>, new()
        where T : struct, IBattleAction
    {
        foreach (var (actionHolder, actionEvent) in events)
        {
            var actions = actionEvent.structs;
            for (var i = 0; i < actions.Count;)
            {
                var action = actions[i];
                var continues = Try(step, ref action);
                if (!actionHolder.IsAlive)
                {
                    return; // a callback has ended the battle
                }
                if (continues)
                {
                    actions[i++] = action;
                }
                else
                {
                    actions.RemoveAt(i);
                }
            }
            if (actions.Count == 0)
            {
                actionHolder.Destroy(); // an entity that only holds the actions
            }
        }
    }

    /// <summary>Runs the action. Its end must be reported with <see cref="Done"/> or <see cref="Fail"/>, now or later.</summary>
    protected virtual void Execute(in TAction action)
    {
    }

    /// <summary>Runs an action for one tick. Returns whether the action continues in the next tick.</summary>
    protected virtual bool Continue(ref TAction action)
    {
        Execute(action);
        return false;
    }

    /// <summary>Calls the action's callback, because the action has ended.</summary>
    protected static void Done<T>(in T action, object? result = null) where T : struct, IBattleAction => action.onFinished?.Invoke(new(result));

    /// <summary>Calls the action's callback with an error.</summary>
    protected static void Fail<T>(in T action, ErrorMsgEnum.ErrorMsg error) where T : struct, IBattleAction => action.onFinished?.Invoke(new(null, error));

    /// <summary>Finishes the action when the tween is complete. The action fails if the tween's object is destroyed before.</summary>
    /// <param name="markId">Id of the entity that the tween moves, for the error message.</param>
    protected static void FinishAfterTween(in TAction action, int markId, Tween tween)
    {
        var pendingAction = action;
        tween.OnKill(() =>
        {
            if (tween.IsComplete)
            {
                Done(pendingAction);
                return;
            }
            Fail(pendingAction, ErrorMsgEnum.NULL_GAMEOBJECT(markId));
        });
    }

    /// <summary>Sets the easing of a tween, and makes it run at the speed of the battle.</summary>
    /// <param name="curve">Only used if no ease is given.</param>
    protected static Tween SetEasing(Tween tween, Ease ease, Curve? curve)
    {
        tween.SetEase(ease);
        if (ease == Ease.Unset && curve != null)
        {
            tween.SetEase(curve);
        }
        return tween.Manually();
    }

    /// <summary>Returns the visible object of an entity; null if the entity doesn't exist or has none.</summary>
    protected static Comp_ActorNode? FindEntityObject(int markId) =>
        Sys_DataMgr.Get_Entity(markId, E_Entity.eNull).Get<Comp_ActorNode>(); // eNull: of any kind

    /// <summary>
    /// Returns the position of a hang point: a place on an entity's model to which effects are attached, such as a hand. If the model lacks the point,
    /// returns the point at its feet. Null if the entity doesn't exist or has no hang points.
    /// </summary>
    protected static Vector3? FindHangPoint(int markId, E_HangPoint point)
    {
        var transform = Sys_DataMgr.Get_Entity(markId, E_Entity.eNull).Get<Comp_HangPoint>()?.GetHangPoint(point);
        return transform == null ? null : transform.Position;
    }

    /// <summary>Returns the position of a hang point, or of the entity itself if it has no hang points; null if there is no such entity.</summary>
    protected static Vector3? FindPoint(int markId, E_HangPoint point) => FindHangPoint(markId, point) ?? FindEntityObject(markId)?.actorTrans.Pos;

    /// <summary>Whether the point is the origin. Actions use the origin as their target if the target's entity doesn't exist.</summary>
    protected static bool IsOrigin(Vector3 point) => point.Length() <= 0.0001f;

    /// <summary>Runs one step of an action. An error only ends this action, not the others.</summary>
    private bool Try<T>(Step<T> step, ref T action) where T : struct, IBattleAction
    {
        try
        {
            return step(ref action);
        }
        catch (Exception error)
        {
            Log.Error(error, GetType().Name);
            FailSafely(action);
            return false;
        }
    }

    /// <summary>Fails the action. Its callback may have caused the error, and can throw again.</summary>
    private void FailSafely<T>(in T action) where T : struct, IBattleAction
    {
        try
        {
            Fail(action, ErrorMsgEnum.NOT_SATISFIED(typeof(T)));
        }
        catch (Exception error)
        {
            Log.Error(error, GetType().Name);
        }
    }
}
