namespace Vantor.Data.Config;

public sealed class Group_Global
{
    /// <summary>Where the player's ears are: this part of the way from the camera to the ground that it shows.</summary>
    public float WwiseListenerPos = 0.6f;
}
