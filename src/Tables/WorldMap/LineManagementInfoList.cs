namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the servers, called lines: their names, and how full they must be to be shown as busy.</summary>
[Table("LineManagement.txt")]
public sealed class LineManagementInfoList
{
    /// <summary>Share of the places for players, from 0 to 1, above which a server is shown as busy.</summary>
    public float range1;
    /// <summary>Share of the places for players, from 0 to 1, above which a server is shown as crowded.</summary>
    public float range2;
    /// <summary>Keyed by server id.</summary>
    public Dictionary<int, LineManagementInfo> _List;
}

/// <summary>A server with its name.</summary>
public sealed class LineManagementInfo
{
    [RowId] public int Id;
    /// <summary>Text id of the server's name. The text contains "{0}" for the server's number.</summary>
    [TextId] public int LineName;
}
