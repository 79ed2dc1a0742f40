namespace Vantor.Data.Config;

/// <summary>Parameters for the whole game. Their values are fixed here.</summary>
public sealed class Group_Global
{
    /// <summary>Where sounds are heard: 0 for the position of the camera, 1 for the ground that the camera shows.</summary>
    public float WwiseListenerPos = 0.6f;
}
