namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the skins for the player's island, and of how to get them.</summary>
[Table("SkinSys.txt")]
public sealed class SkinSysInfoList
{
    /// <summary>Keyed by skin type.</summary>
    public Dictionary<int, SkinSysInfo> _List;
}

public sealed class SkinSysInfo
{
    [RowId] public int Type;
    public List<IslandSkinInfo> IslandSkinList;
}

public sealed class IslandSkinInfo
{
    /// <summary>Id of the skin; 0 for the default skin.</summary>
    public int IslandsId;
    [TextId] public int IsLandText;
    public int IslandSkin;
    public int BuildSkin;
    /// <summary>Id of the effect behind the moving island; 0 for none.</summary>
    public int TailSkin;
    public int AttackSkin;
    public int MovingSound;
    public int MoveendSound;
    [TextId] public int SourceText;
    public Dictionary<int, SkinItemInfo> SkinItemInfoDic;
}

public sealed class SkinItemInfo
{
    public int ID;
    /// <summary>Number of days for which the player gets the skin; 0 for good.</summary>
    public int FreeDay;
    /// <summary>Id of the item that unlocks the skin.</summary>
    [ItemId] public int ActivationItem;
    public int ActivationItemNum;
    public int SellPrice;
}
