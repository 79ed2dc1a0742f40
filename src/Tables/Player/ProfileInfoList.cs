namespace Vantor.Data.Scheme.Info;

/// <summary>The faces that a player can show.</summary>
[Table("Profile.txt")]
public sealed class ProfileInfoList
{
    public Dictionary<string, ProfileInfo> _List;
}

public sealed class ProfileInfo
{
    [RowId] public string Id;
    /// <summary>1 free to use, 2 to be unlocked with items.</summary>
    public int Type;
    [TextId] public int Name;
    [TextId] public int Desc;
    public int Icon;
    [ItemId] public int UnlockItem;
    public int UnlockItemNum;
}
