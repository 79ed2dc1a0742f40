namespace Vantor.Render;

/// <summary>
/// Controls a flag: its animation at the edge of an island, its direction on a building. Has no effect on the game's present flags, which aren't animated.
/// </summary>
[ForContent]
public sealed class FlagStates : Component
{
    /// <summary>The directions of a flag on a building. There are no such flags yet.</summary>
    public enum Dir
    {
        ForwardRight = 0,
        ForwardLeft = 1,
        BackwardRight = 2,
        BackwardLeft = 3,
    }

    /// <summary>Whether the flag is on a building. Otherwise, it is at the edge of an island.</summary>
    public bool isBuildingFlag;
    public Dir dir;

    /// <summary>Has no effect yet: no flag has an animator that reads the value.</summary>
    public bool isHome = true;

    private Animator? flagAni;

    /// <summary>Turns a flag on a building in its direction.</summary>
    public void BuildingFlagFunction()
    {
        float? yaw = dir switch
        {
            Dir.ForwardRight => -90,
            Dir.ForwardLeft => 180,
            Dir.BackwardRight => 0,
            Dir.BackwardLeft => 90,
            _ => null,
        };
        if (yaw is { } angle)
        {
            Transform.EulerAngles = new Vector3(0, angle, 0);
        }
    }

    /// <summary>Updates the animation of a flag at the edge of an island.</summary>
    public void HomeFlagFunction()
    {
        if (flagAni != null)
        {
            flagAni.SetBool("_isHome", isHome);
        }
    }

    protected override void Created() => flagAni = isBuildingFlag ? null : GetComponent<Animator>();

    /// <summary>Starts the animation at a random point, so that flags don't wave in step.</summary>
    protected override void Started()
    {
        if (flagAni != null)
        {
            flagAni.SetFloat("_startFrame", Random.Shared.NextSingle());
        }
    }

    protected override void Frame()
    {
        if (isBuildingFlag)
        {
            BuildingFlagFunction();
            return;
        }
        HomeFlagFunction();
    }
}
