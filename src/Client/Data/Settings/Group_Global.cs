namespace Vantor.Data.Config;

/// <summary>Parameters for the whole game. Their values are fixed here.</summary>
public sealed class Group_Global
{
    /// <summary>The point where sounds are heard, between the camera (0) and the ground that it shows (1).</summary>
    public float WwiseListenerPos = 0.6f;
}
