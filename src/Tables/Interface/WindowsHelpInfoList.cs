namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the help pages for each feature.</summary>
[Table("WindowsHelp.txt")]
public sealed class WindowsHelpInfoList
{
    /// <summary>Keyed by <see cref="FunctionOpenType"/>.</summary>
    public Dictionary<int, WindowsHelpInfo> _List;
}

/// <summary>The help for one feature.</summary>
public sealed class WindowsHelpInfo
{
    [TextId] public int HelpNameId;
    public List<PageInfo> PageInfoList;
}

/// <summary>A tab of the help, with its steps.</summary>
public sealed class PageInfo
{
    [TextId] public int PageNameId;
    public List<HelpInfo> HelpInfoList;
}

/// <summary>A step of the help: a picture with a text, or only a text.</summary>
public sealed class HelpInfo
{
    /// <summary>Contains one text. Further texts wouldn't be shown.</summary>
    [TextId] public List<int> TextList;
    /// <summary>Id of the picture; 0 or less if the step consists only of text.</summary>
    public int Icon;
}
