using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>
/// Plays the interface's effects. An effect is a list of steps, each with its time. An effect that is being played has a running id, by which it can be
/// stopped.
/// </summary>
public sealed partial class UIEffectPlayer : Sys_Singleton<UIEffectPlayer>
{
    /// <summary>The most by which an effect's sorting order can exceed that of its control. Without a limit, effects could cover the next layer.</summary>
    private const int _highestOrder = 19;

    /// <summary>The kinds of steps, by their type in the table.</summary>
    private readonly Dictionary<int, IUIEffect> UIEffectClassList = new() { [1] = new GeneralEffect(), [2] = new DoTweenPathEffect() };

    /// <summary>The effects that are being played, by their running ids.</summary>
    private readonly OrderedDictionary<int, WorkingData> WorkingDataList = [];

    /// <summary>Effects that have ended, and whose callbacks are called in the next frame.</summary>
    private readonly List<WorkingData> PlayOverList = [];
    private UIEffectDic? _UIEffectDic;

    /// <summary>The running id of the next effect.</summary>
    private int EffectId = 1;

    /// <summary>Id of the next object that an effect creates.</summary>
    private int EffectSubId;

    public void SetUIEffectDic(UIEffectDic table) => _UIEffectDic = table;

    /// <summary>Plays an effect on a control. Returns the running id; -1 if the table doesn't contain the effect.</summary>
    /// <param name="TargetObject">The control to which the effect flies; null for effects that don't fly.</param>
    /// <param name="AutoRelease">Whether the effect's objects are destroyed when they are done. Otherwise they stay until the
    /// effect is stopped.</param>
    public int PlayUIEffect(SceneObject SrcObj, int UIEffectId, SceneObject? TargetObject = null, UIEffectOver? Callback = null, bool AutoRelease = true)
    {
        if (_UIEffectDic == null || !_UIEffectDic._Dic.TryGetValue(UIEffectId, out var steps))
        {
            return -1;
        }
        var id = EffectId++;
        var playedEffect = new WorkingData(id, steps, SrcObj, TargetObject, Callback, AutoRelease);
        WorkingDataList.Add(id, playedEffect);
        Update(seconds: 0); // starts the first steps at once
        return id;
    }

    /// <summary>Stops an effect, and destroys its objects.</summary>
    /// <param name="EffectId">Id of the running effect, which <see cref="PlayUIEffect"/> has returned.</param>
    public void Stop(int EffectId)
    {
        if (WorkingDataList.Remove(EffectId, out var playedEffect))
        {
            DestroyWorkingData(playedEffect);
        }
    }

    /// <summary>Starts the effect that marks a control, or stops it when the control isn't marked any more.</summary>
    /// <param name="control">The control; null if the skin doesn't have it.</param>
    /// <param name="running">The running id, which the caller keeps; below 0 if the effect isn't running.</param>
    public void Mark(SceneObject? control, bool isMarked, int effect, ref int running)
    {
        if (control == null || isMarked == running >= 0)
        {
            return;
        }
        if (isMarked)
        {
            running = PlayUIEffect(control, effect, AutoRelease: false);
            return;
        }
        Stop(running);
        running = -1;
    }

    /// <summary>Reports the effects that have ended, and continues the others. Called in every frame.</summary>
    public void Update(float seconds)
    {
        DoCallback();
        DoWork(seconds);
    }

    /// <summary>Despite its name, moves nothing: sorts an effect's renderers above a control, but below the next layer of the interface.</summary>
    public void ResetEffectTransform(SceneObject effect, SceneObject source)
    {
        var order = GetSortingOrder(source);
        foreach (var renderer in effect.GetComponentsInChildren<Renderer>())
        {
            // The control's order counts twice for sprites, so that they are above the effect's other renderers.
            renderer.SortingOrder = order + Math.Min(renderer is SpriteRenderer ? order + renderer.SortingOrder : renderer.SortingOrder, _highestOrder);
        }
    }

    private static int GetSortingOrder(SceneObject control)
    {
        if (control.TryGetComponent<Renderer>(out var renderer))
        {
            return renderer.SortingOrder;
        }
        var canvas = control.GetComponentInParent<Canvas>();
        return canvas == null ? 0 : canvas.SortingOrder;
    }

    /// <summary>Hides an effect's particles outside the scroll view that contains the effect.</summary>
    public void SetVisibleInsideMask(SceneObject effect)
    {
        var mask = effect.GetComponentInParent<RectMask>();
        foreach (var particles in effect.GetComponentsInChildren<ParticleSystem>())
        {
            particles.VisibleArea = mask == null ? null : (RectTransform)mask.Transform;
        }
    }

    /// <summary>Called by an effect's object when its step is over.</summary>
    /// <param name="EffectId">The running id of the effect.</param>
    /// <param name="SubId">Id of the object.</param>
    internal void OnEffectOver(int EffectId, int SubId)
    {
        if (!WorkingDataList.TryGetValue(EffectId, out var playedEffect))
        {
            return;
        }
        if (playedEffect.AutoRelease && playedEffect.EffectObjectList.Remove(SubId, out var effect))
        {
            EngineObject.Destroy(effect.Object);
        }
        if (++playedEffect.PlayOverNum == playedEffect.SettingList._List.Count)
        {
            PlayOverList.Add(playedEffect);
        }
    }

    /// <summary>Calls the callbacks of the effects that have ended.</summary>
    private void DoCallback()
    {
        if (PlayOverList.Count == 0)
        {
            return;
        }
        var ended = PlayOverList.ToArray();
        PlayOverList.Clear();
        foreach (var playedEffect in ended)
        {
            if (playedEffect.AutoRelease)
            {
                WorkingDataList.Remove(playedEffect.Id);
            }
            playedEffect.PlayOverNum = 0; // an effect that stays can be played again with PlayUIEffectStatus
            playedEffect.Callback?.Invoke(playedEffect);
        }
    }

    /// <summary>Stops effects whose control is gone, and starts the steps whose time has come.</summary>
    private void DoWork(float seconds)
    {
        for (var i = WorkingDataList.Count - 1; i >= 0; i--)
        {
            var playedEffect = WorkingDataList.GetAt(i).Value;
            // The control was destroyed with its panel.
            if (playedEffect.SrcObj == null)
            {
                Stop(playedEffect.Id);
            }
        }
        for (var i = 0; i < WorkingDataList.Count; i++)
        {
            var playedEffect = WorkingDataList.GetAt(i).Value;
            BeginSteps(playedEffect);
            playedEffect.Interval += seconds; // the time since the effect began
        }
    }

    private static void DestroyWorkingData(WorkingData playedEffect)
    {
        playedEffect.Callback = null;
        foreach (var effect in playedEffect.EffectObjectList.Values)
        {
            EngineObject.Destroy(effect.Object);
        }
        playedEffect.EffectObjectList.Clear();
    }

    /// <summary>Starts the steps whose time has come, in the order of the table.</summary>
    private void BeginSteps(WorkingData playedEffect)
    {
        var steps = playedEffect.SettingList._List;
        var elapsed = playedEffect.Interval;
        while (playedEffect.EffectIndex < steps.Count && elapsed >= steps[playedEffect.EffectIndex].Time)
        {
            PlayEffect(playedEffect, steps[playedEffect.EffectIndex++]);
        }
    }

    private void PlayEffect(WorkingData playedEffect, UIEffectInfo step)
    {
        if (!UIEffectClassList.TryGetValue(step.Type, out var kind))
        {
            return;
        }
        var objectId = EffectSubId++;
        var effectObject = kind.Play(playedEffect.Id, objectId, step, playedEffect.SrcObj, playedEffect.TargetObj);
        if (effectObject != null)
        {
            _ResetEffectTransform(effectObject, playedEffect.SrcObj);
            playedEffect.EffectObjectList[objectId] = new(kind, step, effectObject);
        }
    }

    /// <summary>Fits a new object to the interface's scale, and to the drawing order and the visible area of its control.</summary>
    private void _ResetEffectTransform(SceneObject effectObject, SceneObject source)
    {
        var particles = effectObject.GetComponentInChildren<ParticleSystem>(includeInactive: true);
        if (source != UIMgr.instance.GetUICamera().Owner && particles != null) // effects on the camera itself keep their scale
        {
            var flight = effectObject.GetComponentInChildren<EffectPath>(includeInactive: true); // its container has a scale that makes it end on the target
            (flight == null ? effectObject : flight.Owner).Transform.LocalScale = UIMgr.instance.GetEffectScale();
        }
        ResetEffectTransform(effectObject, source);
        if (particles != null && particles.Loops) // a single burst may leave the visible area
        {
            SetVisibleInsideMask(effectObject);
        }
    }
}
