using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>Plays the interface's effects by number: each is a list of steps with their times, shown over a control.</summary>
public sealed class UIEffectPlayer : Sys_Singleton<UIEffectPlayer>
{
    /// <summary>Effects stay below the next layer of the interface, whatever order they ask for.</summary>
    private const int _highestOrder = 19;

    private readonly Dictionary<int, IUIEffect> UIEffectClassList = new() { [1] = new GeneralEffect(), [2] = new DoTweenPathEffect() };
    private readonly OrderedDictionary<int, WorkingData> WorkingDataList = [];
    private readonly List<WorkingData> PlayOverList = [];
    private UIEffectDic? _UIEffectDic;
    private int EffectId = 1;
    private int EffectSubId;

    public void SetUIEffectDic(UIEffectDic table) => _UIEffectDic = table;

    /// <summary>Plays an effect on a control; -1 when there is none of this number.</summary>
    /// <param name="AutoRelease">Off keeps what the effect has made until it is stopped.</param>
    public int PlayUIEffect(SceneObject SrcObj, int UIEffectId, SceneObject? TargetObject = null, UIEffectOver? Callback = null, bool AutoRelease = true)
    {
        if (_UIEffectDic == null || !_UIEffectDic._Dic.TryGetValue(UIEffectId, out var steps))
        {
            return -1;
        }
        var id = EffectId++;
        var play = new WorkingData(id, steps, SrcObj, TargetObject, Callback, AutoRelease);
        WorkingDataList.Add(id, play);
        Update(0);
        return id;
    }

    /// <summary>Removes all that the effect has made.</summary>
    public void Stop(int EffectId)
    {
        if (WorkingDataList.Remove(EffectId, out var play))
        {
            DestroyWorkingData(play);
        }
    }

    /// <summary>Lets an effect run for as long as something is marked.</summary>
    /// <param name="place">Null where a skin has no place for it.</param>
    /// <param name="running">The caller keeps it; below 0 while there is none.</param>
    public void Mark(SceneObject? place, bool isMarked, int effect, ref int running)
    {
        if (place == null || isMarked == running >= 0)
        {
            return;
        }
        if (isMarked)
        {
            running = PlayUIEffect(place, effect, AutoRelease: false);
            return;
        }
        Stop(running);
        running = -1;
    }

    /// <summary>Switches all objects of an effect to another of their states.</summary>
    public void PlayUIEffectStatus(int EffectId, int status)
    {
        if (WorkingDataList.TryGetValue(EffectId, out var play))
        {
            foreach (var made in play.EffectObjectList.Values)
            {
                made.Kind.Play(made.Object, made.Step, status);
            }
        }
    }

    /// <summary>Reports the plays that have ended, and moves the others on. Once a frame, and whenever one begins.</summary>
    public void Update(float seconds)
    {
        DoCallback();
        DoWork(seconds);
    }

    /// <summary>Lifts an effect's renderers over a control, as far as its layer reaches; pictures lie above the rest.</summary>
    public void ResetEffectTransform(SceneObject effect, SceneObject source)
    {
        var order = source.TryGetComponent<Renderer>(out var own) ? own.SortingOrder
            : source.GetComponentInParent<Canvas>() is var canvas && canvas != null ? canvas.SortingOrder
            : 0;
        foreach (var renderer in effect.GetComponentsInChildren<Renderer>())
        {
            renderer.SortingOrder = order + Math.Min(renderer is SpriteRenderer ? order + renderer.SortingOrder : renderer.SortingOrder, _highestOrder);
        }
    }

    /// <summary>Particles end where the list does in which they fly.</summary>
    public void SetVisibleInsideMask(SceneObject effect)
    {
        var mask = effect.GetComponentInParent<RectMask>();
        foreach (var particles in effect.GetComponentsInChildren<ParticleSystem>())
        {
            particles.Inside = mask == null ? null : (RectTransform)mask.Transform;
        }
    }

    /// <summary>Told by an object when it has shown its step.</summary>
    internal void OnEffectOver(int EffectId, int SubId)
    {
        if (!WorkingDataList.TryGetValue(EffectId, out var play))
        {
            return;
        }
        if (play.AutoRelease && play.EffectObjectList.Remove(SubId, out var made))
        {
            EngineObject.Destroy(made.Object);
        }
        if (++play.PlayOverNum == play.SettingList._List.Count)
        {
            PlayOverList.Add(play);
        }
    }

    private void DoCallback()
    {
        if (PlayOverList.Count == 0)
        {
            return;
        }
        var ended = PlayOverList.ToArray();
        PlayOverList.Clear();
        foreach (var play in ended)
        {
            if (play.AutoRelease)
            {
                WorkingDataList.Remove(play.Id);
            }
            play.PlayOverNum = 0;
            play.Callback?.Invoke(play);
        }
    }

    private void DoWork(float seconds)
    {
        for (var i = WorkingDataList.Count - 1; i >= 0; i--)
        {
            var play = WorkingDataList.GetAt(i).Value;
            // Its control has gone with its panel.
            if (play.SrcObj == null)
            {
                Stop(play.Id);
            }
        }
        for (var i = 0; i < WorkingDataList.Count; i++)
        {
            var play = WorkingDataList.GetAt(i).Value;
            BeginSteps(play);
            play.Interval += seconds;
        }
    }

    private static void DestroyWorkingData(WorkingData play)
    {
        play.Callback = null;
        foreach (var made in play.EffectObjectList.Values)
        {
            EngineObject.Destroy(made.Object);
        }
        play.EffectObjectList.Clear();
    }

    /// <summary>In the order of the table: a step stored after a later one waits for it.</summary>
    private void BeginSteps(WorkingData play)
    {
        var steps = play.SettingList._List;
        while (play.EffectIndex < steps.Count && play.Interval >= steps[play.EffectIndex].Time)
        {
            PlayEffect(play, steps[play.EffectIndex++]);
        }
    }

    private void PlayEffect(WorkingData play, UIEffectInfo step)
    {
        if (!UIEffectClassList.TryGetValue(step.Type, out var kind))
        {
            return;
        }
        var sub = EffectSubId++;
        var made = kind.Play(play.Id, sub, step, play.SrcObj, play.TargetObj);
        if (made != null)
        {
            _ResetEffectTransform(made, play.SrcObj);
            play.EffectObjectList[sub] = new(kind, step, made);
        }
    }

    private void _ResetEffectTransform(SceneObject made, SceneObject source)
    {
        var particles = made.GetComponentInChildren<ParticleSystem>(includeInactive: true);
        if (source != UIMgr.instance.GetUICamera().Owner && particles != null)
        {
            made.Transform.LocalScale = UIMgr.instance.GetEffectScale();
        }
        ResetEffectTransform(made, source);
        if (particles != null && particles.Loops) // a burst may reach beyond its list
        {
            SetVisibleInsideMask(made);
        }
    }
}
