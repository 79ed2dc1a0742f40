namespace Vantor.Data.UI;

/// <summary>The buttons that the tutorial points at.</summary>
[Table("GuideControl.txt")]
public sealed class GuideControlInfoList
{
    public Dictionary<int, GuideControlInfo> _List;
}

public sealed class GuideControlInfo
{
    public string ControlName;
    /// <summary>"Button" or "SwitchButton".</summary>
    public string ControlType;
    public string PreMessage;
    public string AfterMessage;
}
