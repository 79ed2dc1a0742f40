using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.DoTween;

/// <summary>Plays animations that consist of movements, scalings, rotations and fades, one after another or at the same time.</summary>
public sealed partial class DOTweenPlayer : IPlayer
{
    /// <summary>The start time in the table for a step that begins when the previous ones have ended.</summary>
    private const float _appendStartTime = -1;

    /// <summary>The animations that can be controlled, by the id that each got when it started.</summary>
    private readonly Dictionary<int, Sequence> SequenceList = [];

    public UIAnimationPlayer_Result? Play(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args)
    {
        if (info is not UIAnimationInfo_DoTween_List list)
        {
            return null;
        }
        // Finds when the last step ends. The result is too short if steps have _appendStartTime, so the table must contain the duration then.
        if (list.Duration < 0)
        {
            list.Duration = list._List.Select(static step => step.StartTime + step.time).DefaultIfEmpty(0).Max();
        }
        var id = UIAnimationPlayer.GetInstance().UIAnimationIndex();
        var sequence = CreateSequence(target, list, IndexId, new Queue<float>(args));
        sequence.Keep(!AutoKill).OnKill(() => SequenceList.Remove(id));
        SequenceList[id] = sequence;
        return new(list.Duration, id);
    }

    public void Stop(int RunningId) => Find(RunningId)?.Kill();

    public void Complete(int RunningId) => Find(RunningId)?.Complete();

    public void Rewind(int RunningId) => Find(RunningId)?.Rewind();

    public void PlayBackwards(int RunningId) => Find(RunningId)?.PlayBackwards();

    public void PlayForward(int RunningId) => Find(RunningId)?.Play();

    public void Restart(int RunningId) => Find(RunningId)?.Restart();

    /// <summary>Forgets all animations. Those that are playing continue to their end.</summary>
    public void Clear() => SequenceList.Clear();

    private Sequence? Find(int id) => SequenceList.GetValueOrDefault(id);

    /// <param name="index">Position of the object in a list whose items begin their animations one after another.</param>
    /// <param name="args">Values that the steps need from the caller, such as positions.</param>
    private static Sequence CreateSequence(SceneObject target, UIAnimationInfo_DoTween_List list, int index, Queue<float> args)
    {
        var sequence = new Sequence();
        foreach (var info in list._List)
        {
            if (info.Type == TweenSteps.Interval)
            {
                sequence.AppendInterval(info.time);
            }
            else if (!TweenSteps.UIAnimationList.TryGetValue(info.Type, out var step))
            {
                var types = TweenSteps.UIAnimationList.Keys.Select(static type => $"{type} {TweenSteps.GetAnimationName(type)}");
                Log.Warning($"Animation of {target.Name}: there is no step of type {info.Type}. These exist: {string.Join(", ", types)}");
            }
            else if (step.Play(target, info, args) is { } tween)
            {
                if (info.StartTime == _appendStartTime)
                {
                    sequence.Append(tween);
                    continue;
                }
                sequence.Insert((list.Interval * index) + info.StartTime, tween);
            }
        }
        return sequence;
    }
}
