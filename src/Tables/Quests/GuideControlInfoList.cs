namespace Vantor.Data.UI;

/// <summary>Table of the buttons that the tutorial can point at.</summary>
[Table("GuideControl.txt")]
public sealed class GuideControlInfoList
{
    public Dictionary<int, GuideControlInfo> _List;
}

public sealed class GuideControlInfo
{
    public string ControlName;
    /// <summary>Type of the control: "Button" or "SwitchButton".</summary>
    public string ControlType;
    public string PreMessage;
    public string AfterMessage;
}
