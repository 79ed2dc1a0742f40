namespace Vantor.Data.Scheme.Info;

/// <summary>Names of the server lines, and from which load on a line counts as busy.</summary>
[Table("LineManagement.txt")]
public sealed class LineManagementInfoList
{
    /// <summary>Loads, as fractions of 1, above which a line counts as busy and as crowded.</summary>
    public float range1;
    public float range2;
    /// <summary>By server id.</summary>
    public Dictionary<int, LineManagementInfo> _List;
}

public sealed class LineManagementInfo
{
    [RowId] public int Id;
    /// <summary>With "{0}" for the number.</summary>
    [TextId] public int LineName;
}
