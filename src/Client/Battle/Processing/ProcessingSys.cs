using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>
/// Does what is to be done of one kind. Most actions are over at once: their systems override <see cref="Execute"/>. Those that are
/// carried on tick by tick override <see cref="Continue"/>.
/// </summary>
public abstract class ProcessingSys<TEvent, TAction> : ISystem
    where TEvent : CompEvent<TAction>, new()
    where TAction : struct, IBattleAction
{
    private readonly EntityFilter<TEvent>? _events = null;
    private readonly Step<TAction> _step;

    protected ProcessingSys() => _step = Continue;

    /// <returns>Whether the action comes again in the next tick.</returns>
    protected delegate bool Step<T>(ref T action);

    /// <summary>Seconds of a tick.</summary>
    protected static float Slice => BattleScheduler.singleton.CSliceTime * 0.001f;

    public virtual void Init()
    {
    }

    public virtual void Run() => Run(_events!, _step);

    public virtual void Destroy()
    {
    }

    /// <summary>For a system that does a second kind as well.</summary>
    protected void Run<TOther, T>(EntityFilter<TOther> events, Step<T> step)
        where TOther : CompEvent<T>, new()
        where T : struct, IBattleAction
    {
        foreach (var (entity, happening) in events)
        {
            var actions = happening.structs;
            for (var i = 0; i < actions.Count;)
            {
                var action = actions[i];
                var goesOn = Try(step, ref action);
                if (!entity.IsAlive)
                {
                    return; // whoever heard of the end has ended the battle
                }
                if (goesOn)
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
                entity.Destroy();
            }
        }
    }

    /// <summary>Tells the action's end with <see cref="Done"/> or <see cref="Fail"/>, now or later.</summary>
    protected virtual void Execute(in TAction action)
    {
    }

    /// <returns>Whether the action comes again in the next tick.</returns>
    protected virtual bool Continue(ref TAction action)
    {
        Execute(action);
        return false;
    }

    protected static void Done<T>(in T action, object? result = null) where T : struct, IBattleAction => action.onFinished?.Invoke(new(result));

    protected static void Fail<T>(in T action, ErrorMsgEnum.ErrorMsg error) where T : struct, IBattleAction => action.onFinished?.Invoke(new(null, error));

    /// <summary>The action ends with the tween, and fails if its object goes before.</summary>
    protected static void EndWith(in TAction action, int markId, Tween tween)
    {
        var waiting = action;
        tween.OnKill(() =>
        {
            if (tween.IsComplete)
            {
                Done(waiting);
                return;
            }
            Fail(waiting, ErrorMsgEnum.NULL_GAMEOBJECT(markId));
        });
    }

    /// <summary>The tween keeps to the battle's clock.</summary>
    /// <param name="curve">Counts when no ease is given.</param>
    protected static Tween Lead(Tween tween, Ease ease, Curve? curve)
    {
        tween.SetEase(ease);
        if (ease == Ease.Unset && curve != null)
        {
            tween.SetEase(curve);
        }
        return tween.Manually();
    }

    /// <summary>Null for someone who isn't there, or can't be seen.</summary>
    protected static Comp_ActorNode? FindActor(int markId) => Sys_DataMgr.Get_Entity(markId, E_Entity.eNull).Get<Comp_ActorNode>();

    /// <summary>A point of somebody's model. Null when he isn't there, or has no such points.</summary>
    protected static Vector3? FindHangPoint(int markId, E_HangPoint point)
    {
        var hung = Sys_DataMgr.Get_Entity(markId, E_Entity.eNull).Get<Comp_HangPoint>()?.GetHangPoint(point);
        return hung == null ? null : hung.Position;
    }

    /// <summary>A point of somebody's model; without such points, his place. Null when he isn't there.</summary>
    protected static Vector3? FindPoint(int markId, E_HangPoint point) => FindHangPoint(markId, point) ?? FindActor(markId)?.actorTrans.Pos;

    /// <summary>Whoever isn't there counts as standing here.</summary>
    protected static bool IsOrigin(Vector3 point) => point.Length() <= 0.0001f;

    /// <summary>An error in one action ends that one alone.</summary>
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

    /// <summary>Whoever hears of it may have made the error.</summary>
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
