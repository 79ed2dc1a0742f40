namespace Vantor.Engine;

/// <summary>The value at a certain time of a clip: one to four numbers, or a text, which can be the name of a colour.</summary>
public readonly record struct ClipKey(float Time, Vector4 Numbers, string? Text = null)
{
    public ClipKey(float time, float value) : this(time, new Vector4(value, 0, 0, 0))
    {
    }

    public ClipKey(float time, Vector3 value) : this(time, new Vector4(value, 0))
    {
    }
}
