namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the servers, called lines.</summary>
[Table("LineManagement.txt")]
public sealed class LineManagementInfoList
{
    /// <summary>A server is shown as busy if it is fuller than this: 0 is empty, 1 is full.</summary>
    public float range1;
    /// <summary>A server is shown as crowded if it is fuller than this: 0 is empty, 1 is full.</summary>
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
