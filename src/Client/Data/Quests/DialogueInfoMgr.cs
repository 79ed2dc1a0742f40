namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the conversations. A <see cref="DialogueGroup"/> is one conversation with all its lines.</summary>
public sealed class DialogueInfoMgr
{
    public DialogueGroupList aDialogueGroupList = SchemeTable.Read<DialogueGroupList>();

    public DialogueGroup? GetDialogueGroup(int Id) => aDialogueGroupList._List.GetValueOrDefault(Id);
}
