namespace Vantor.Data.UI;

/// <summary>Table of the controls that the tutorial can point at.</summary>
[Table("GuideControl.txt")]
public sealed class GuideControlInfoList
{
    /// <summary>Keyed by control id.</summary>
    public Dictionary<int, GuideControlInfo> _List;
}

/// <summary>A control that the tutorial can point at.</summary>
public sealed class GuideControlInfo
{
    /// <summary>Name of the control, or a path such as "Parent/Name" if several controls share the name.</summary>
    public string ControlName;
    /// <summary>Type of the control: "Button" or "SwitchButton".</summary>
    public string ControlType;
    [Unread] public string PreMessage;
    [Unread] public string AfterMessage;
}
