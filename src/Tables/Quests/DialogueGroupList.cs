namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the conversations in the story, line by line.</summary>
[Table("dialogue.txt")]
public sealed class DialogueGroupList
{
    /// <summary>Keyed by conversation id.</summary>
    public Dictionary<int, DialogueGroup> _List;
}

/// <summary>A conversation with its lines.</summary>
public sealed class DialogueGroup
{
    [RowId] public int Id;
    public List<DialogueInfo> dialogues;
}

/// <summary>A line of a conversation: who speaks, and what is said.</summary>
public sealed class DialogueInfo
{
    [Unread] public int Num;
    /// <summary>Id of the speaker's picture.</summary>
    public int Icon;
    /// <summary>Text id of the speaker's name; 0 if the line has no speaker.</summary>
    [TextId] public int Name;
    /// <summary>Text id of what is said.</summary>
    [TextId] public int Desc;
    /// <summary>Id of the sound; 0 for none.</summary>
    public int Voice;
    /// <summary>How the line is said: 2 for a joke, 3 for wonder. Other values have no effect.</summary>
    public int Type;
}
