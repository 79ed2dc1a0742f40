namespace Vantor.Data.Scheme.Mgr;

/// <summary>The channels of the chat.</summary>
public sealed class ChatInfoMgr
{
    public ChatInfoList aChatInfoList = SchemeTable.Read<ChatInfoList>();

    public ChatInfo? GetChatInfo(int Id) => aChatInfoList._List.GetValueOrDefault(Id);

    public Dictionary<int, ChatInfo> GetAll() => aChatInfoList._List;
}
