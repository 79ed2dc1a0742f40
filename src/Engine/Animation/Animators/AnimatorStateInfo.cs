namespace Vantor.Engine;

/// <summary>What an animator is doing now.</summary>
/// <param name="NormalizedTime">Runs of the clip since the state began; it grows past 1.</param>
/// <param name="Length">Seconds of one run.</param>
public readonly record struct AnimatorStateInfo(string Name, int Hash, float NormalizedTime, float Length)
{
    public bool IsName(string name) => Name == name;
}
