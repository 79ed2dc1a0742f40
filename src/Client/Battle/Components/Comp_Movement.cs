namespace Vantor.Battle.Components;

/// <summary>Someone who walks.</summary>
public sealed class Comp_Movement : IAutoReset
{
    /// <summary>Where he stands or is going.</summary>
    public Vector3 targetPos;
    public float speed;

    /// <summary>The home on which he stands, and which carries him along.</summary>
    public int landId;

    /// <summary>He looks where he goes.</summary>
    public bool isRot = true;

    /// <summary>He leaps, over a gap or at somebody.</summary>
    public bool isInAir;

    /// <summary>Speed and ground are said anew for the next one.</summary>
    public void Reset()
    {
        targetPos = default;
        isRot = true;
        isInAir = false;
    }
}
