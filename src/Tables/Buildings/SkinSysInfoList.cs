namespace Vantor.Data.Scheme.Info;

/// <summary>Looks of the player's island and how to get them.</summary>
[Table("SkinSys.txt")]
public sealed class SkinSysInfoList
{
    /// <summary>By skin type.</summary>
    public Dictionary<int, SkinSysInfo> _List;
}

public sealed class SkinSysInfo
{
    [RowId] public int Type;
    public List<IslandSkinInfo> IslandSkinList;
}

public sealed class IslandSkinInfo
{
    /// <summary>0 for the default look.</summary>
    public int IslandsId;
    [TextId] public int IsLandText;
    public int IslandSkin;
    public int BuildSkin;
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
    public int FreeDay;
    /// <summary>What unlocks the skin.</summary>
    [ItemId] public int ActivationItem;
    public int ActivationItemNum;
    public int SellPrice;
}
