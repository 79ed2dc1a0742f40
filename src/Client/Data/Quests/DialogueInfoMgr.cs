namespace Vantor.Data.Scheme.Mgr;

/// <summary>What the people of the story say.</summary>
public sealed class DialogueInfoMgr
{
    public DialogueGroupList aDialogueGroupList = SchemeTable.Read<DialogueGroupList>();

    public DialogueGroup? GetDialogueGroup(int Id) => aDialogueGroupList._List.GetValueOrDefault(Id);
}
