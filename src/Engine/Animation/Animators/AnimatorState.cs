namespace Vantor.Engine;

/// <summary>A state of an animator, with the clip that it plays and the transitions to other states.</summary>
public sealed class AnimatorState(string name)
{
    public string Name { get; } = name;

    /// <summary>A number for the name, from <see cref="Animator.HashOf"/>.</summary>
    public int Hash { get; } = Animator.HashOf(name);

    public AnimationClip? Clip { get; init; }

    public float Speed { get; init; } = 1;

    /// <summary>Name of a parameter by which the speed is multiplied; empty for none.</summary>
    public string SpeedParameter { get; init; } = "";

    public List<AnimatorTransition> Transitions { get; init; } = [];

    /// <summary>Functions that create the state's behaviours. Each animator has its own instances.</summary>
    public List<Func<StateBehaviour>> Behaviours { get; init; } = [];

    /// <summary>Seconds of one run of the clip; 1 if there is no clip or its length is 0.</summary>
    public float Length => Clip == null || Clip.Length <= 0 ? 1 : Clip.Length;
}
