namespace Vantor.Data.Config;

/// <summary>Named settings in groups. The two lists run side by side.</summary>
[Table("Parameters.txt")]
public sealed class ParameterInfoGroup
{
    public List<string> _GroupNameList;
    public List<ParameterInfoList> _GroupValueList;
}

public sealed class ParameterInfoList
{
    /// <summary>The four lists run side by side.</summary>
    public List<string> KeyList;
    public List<byte> TypeList;
    public List<string> ValueList;
    public List<string> DescList;
}
