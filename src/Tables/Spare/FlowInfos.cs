namespace Vantor.Data.Scheme.Info.Bev;

/// <summary>A list of files by name. Reserved: no file of the game contains this table, and nothing reads it.</summary>
[Table]
public sealed class FlowInfos
{
    public Dictionary<string, FlowFile> flowFiles = [];
}

/// <summary>An entry of <see cref="FlowInfos"/>: where a file is, and what it is about.</summary>
public sealed class FlowFile
{
    public string catagory = "";
    public string filePath = "";
    public string describe = "";
}
