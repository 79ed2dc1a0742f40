using Vantor.Battle.Define;

namespace Vantor.Battle.Components;

/// <summary>A player in a battle.</summary>
public sealed class RoleData
{
    public ulong userID;
    public E_Direction dir;

    /// <summary>By how much his home is turned, in degrees.</summary>
    public int angle;

    public E_Camp camp;

    /// <summary>Found out when it is first asked for.</summary>
    public E_CampSide eCampSide;
}
