namespace Vantor.Engine;

/// <summary>One thing that an animated object can be doing.</summary>
public sealed class AnimatorState(string name)
{
    public string Name { get; } = name;

    /// <summary>The number by which the game knows the state.</summary>
    public int Hash { get; } = Animator.HashOf(name);

    public AnimationClip? Clip { get; init; }

    public float Speed { get; init; } = 1;

    /// <summary>A parameter that multiplies the speed, or none.</summary>
    public string SpeedParameter { get; init; } = "";

    public List<AnimatorTransition> Transitions { get; init; } = [];

    /// <summary>Makes an animator's own behaviours.</summary>
    public List<Func<StateBehaviour>> Behaviours { get; init; } = [];

    /// <summary>A state without a clip counts as lasting a second.</summary>
    public float Length => Clip == null || Clip.Length <= 0 ? 1 : Clip.Length;
}
