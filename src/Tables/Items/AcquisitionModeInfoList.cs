namespace Vantor.Data.Scheme.Info;

/// <summary>Where each item can be had.</summary>
[Table("AcquisitionModeInfoList.txt")]
public sealed class AcquisitionModeInfoList
{
    /// <summary>By item id.</summary>
    public Dictionary<int, AcquisitionModeInfo> _List;
}

public sealed class AcquisitionModeInfo
{
    public List<AcquisitionModeTypeInfo> _TypeList;
}

public sealed class AcquisitionModeTypeInfo
{
    /// <summary>3 for a feature of the game.</summary>
    public byte AccessType;
    /// <summary>For a feature: the <see cref="FunctionOpenType"/>.</summary>
    public int AccessValue;
}
