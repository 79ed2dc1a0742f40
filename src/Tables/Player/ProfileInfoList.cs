namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the portraits that players can choose.</summary>
[Table("Profile.txt")]
public sealed class ProfileInfoList
{
    public Dictionary<string, ProfileInfo> _List;
}

/// <summary>A portrait, and how players get it.</summary>
public sealed class ProfileInfo
{
    [RowId] public string Id;
    /// <summary>1 for a free portrait, 2 for one that is unlocked with items.</summary>
    public int Type;
    [TextId] public int Name;
    [TextId] public int Desc;
    /// <summary>Id of the hero whom the portrait shows.</summary>
    public int Icon;
    /// <summary>Id of the item that unlocks the portrait.</summary>
    [ItemId] public int UnlockItem;
    public int UnlockItemNum;
}
