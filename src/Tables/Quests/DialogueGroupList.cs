namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the dialogues between characters, line by line.</summary>
[Table("dialogue.txt")]
public sealed class DialogueGroupList
{
    public Dictionary<int, DialogueGroup> _List;
}

public sealed class DialogueGroup
{
    [RowId] public int Id;
    public List<DialogueInfo> dialogues;
}

public sealed class DialogueInfo
{
    public int Num;
    public int Icon;
    [TextId] public int Name;
    [TextId] public int Desc;
    public int Voice;
    public int Type;
}
