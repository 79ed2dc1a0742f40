namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the looks for the player's island, and of how to get them.</summary>
[Table("SkinSys.txt")]
public sealed class SkinSysInfoList
{
    /// <summary>Keyed by type. There is only type 1, the looks of the island.</summary>
    public Dictionary<int, SkinSysInfo> _List;
}

/// <summary>All looks of one type.</summary>
public sealed class SkinSysInfo
{
    [RowId] public int Type;
    public List<IslandSkinInfo> IslandSkinList;
}

/// <summary>A look for the island.</summary>
public sealed class IslandSkinInfo
{
    /// <summary>Id of the look; 0 for the original look.</summary>
    public int IslandsId;
    /// <summary>Text id of the look's name.</summary>
    [TextId] public int IsLandText;
    /// <summary>Id of the island's model in <see cref="Vantor.Game.GameResources.Data.WorldMapRes"/>; 0 for the usual models.</summary>
    public int IslandSkin;
    /// <summary>Id of the model for the buildings on the island.</summary>
    public int BuildSkin;
    /// <summary>Id of the effect behind the moving island; 0 for none.</summary>
    public int TailSkin;
    /// <summary>Id of the effect that flies to the target when the island attacks; 0 for none.</summary>
    public int AttackSkin;
    /// <summary>Id of the sound while the island moves; 0 for none.</summary>
    public int MovingSound;
    /// <summary>Id of the sound when the island stops; 0 for none.</summary>
    public int MoveendSound;
    /// <summary>Text id of how to get the look; 0 for none.</summary>
    [TextId] public int SourceText;
    /// <summary>The ways to pay for the look, each with an item and a number of days.</summary>
    public Dictionary<int, SkinItemInfo> SkinItemInfoDic;
}

/// <summary>A way to pay for a look, and the number of days for which the player gets it.</summary>
public sealed class SkinItemInfo
{
    /// <summary>Key of the entry in <see cref="IslandSkinInfo.SkinItemInfoDic"/>.</summary>
    public int ID;
    /// <summary>Number of days for which the player gets the look; 0 means forever.</summary>
    public int FreeDay;
    /// <summary>Id of the item that unlocks the look.</summary>
    [ItemId] public int ActivationItem;
    public int ActivationItemNum;
    [Unread] public int SellPrice;
}
