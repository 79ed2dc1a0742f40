namespace Vantor.Data.Config;

/// <summary>Settings for the whole game, from the table of parameters.</summary>
public sealed class Group_Global
{
    /// <summary>Position of the player's ears between the camera (0) and the ground that it shows (1).</summary>
    public float WwiseListenerPos = 0.6f;
}
