namespace Vantor.Data.Config;

/// <summary>Table of named settings in groups. The name and the settings of a group have the same index in the two lists.</summary>
[Table("Parameters.txt")]
public sealed class ParameterInfoGroup
{
    public List<string> _GroupNameList;
    public List<ParameterInfoList> _GroupValueList;
}

/// <summary>The settings of a group.</summary>
public sealed class ParameterInfoList
{
    /// <summary>Names of the settings. The entries of a setting have the same index in all four lists.</summary>
    public List<string> KeyList;
    /// <summary>0 for a number, 1 for a text. Only the check of the tables uses it.</summary>
    public List<byte> TypeList;
    public List<string> ValueList;
    [Unread] public List<string> DescList;
}
