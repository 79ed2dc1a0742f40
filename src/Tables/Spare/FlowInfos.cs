namespace Vantor.Data.Scheme.Info.Bev;

/// <summary>Table of flow-graph files by name. No file of the game contains it yet.</summary>
[Table]
public sealed class FlowInfos
{
    public Dictionary<string, FlowFile> flowFiles = [];
}

/// <summary>A file that contains a flow graph.</summary>
public sealed class FlowFile
{
    public string catagory = "";
    public string filePath = "";
    public string describe = "";
}
