using System.Collections;

namespace Vantor.Game.WorldMap;

/// <summary>The map of the whole world.</summary>
public sealed class MainMap : MapBase
{
    public bool isInSiegeArea { get; set; }

    /// <summary>Builds what lies below the islands, over several frames.</summary>
    public IEnumerator CreateBG()
    {
        yield break;
    }

    /// <summary>Drops the islands and monsters around; the server tells them again.</summary>
    public void ForgetUnits()
    {
    }

    /// <summary>Looks at the territory of the player's guild, if he has one.</summary>
    public void LocateOwnGuild()
    {
    }
}
