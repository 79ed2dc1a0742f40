namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the chat channels.</summary>
public sealed class ChatInfoMgr
{
    public ChatInfoList aChatInfoList = SchemeTable.Read<ChatInfoList>();

    /// <summary>Returns a chat channel.</summary>
    public ChatInfo? GetChatInfo(int Id) => aChatInfoList._List.GetValueOrDefault(Id);

    public Dictionary<int, ChatInfo> GetAll() => aChatInfoList._List;
}
