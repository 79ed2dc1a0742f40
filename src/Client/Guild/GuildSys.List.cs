using Google.Protobuf.Collections;
using GuildMsg;

namespace Vantor.Sys.Guild;

/// <summary>The guilds that the player can join, page by page. The server says with each page where the next one begins.</summary>
public sealed partial class GuildSys
{
    private const int _lastPage = 0;
    private const int _mostEmptyPages = 999;

    private RepeatedField<GUILD_LIST_ITEM>? _GuildList;

    /// <summary>Where the next page begins, and what was last asked for.</summary>
    private int _Cursor = -1;
    private int _LastRequstCursor = -2;

    private int _RequestCount;

    /// <summary>Requests without an answer yet. Of several, only the last is still of interest.</summary>
    private int _awaited;

    private EM_LanguageType Last_language_type;
    private GetGuildListType Last_guild_list_type;
    private string Last_SearchName = "";

    public RepeatedField<GUILD_LIST_ITEM>? GetGuildList() => _GuildList;

    /// <summary>The list goes on behind the guilds that are here.</summary>
    public bool HasNextPage => _Cursor != _lastPage;

    /// <summary>Asks for the next page. False when there is none, or it is on its way.</summary>
    public bool RequestGuildList(EM_LanguageType languageType, GetGuildListType guildListType, string searchName)
    {
        if (_Cursor == _LastRequstCursor || _Cursor == _lastPage)
        {
            return false;
        }
        Last_language_type = languageType;
        Last_guild_list_type = guildListType;
        Last_SearchName = searchName;
        Send(new MSG_REQUEST_GET_GUILD_LIST
        {
            LanguageType = (int)languageType,
            GuildListType = (uint)guildListType,
            Name = searchName,
            Cursor = Math.Max(_Cursor, 0),
        });
        _LastRequstCursor = _Cursor;
        _awaited++;
        return true;
    }

    public bool RequestGuildList() => RequestGuildList(Last_language_type, Last_guild_list_type, Last_SearchName);

    /// <summary>The next empty page is the last one that is asked for.</summary>
    public void StopRequeestList() => _RequestCount = _mostEmptyPages;

    /// <summary>The next request begins with the first page.</summary>
    public void RsetGuildList()
    {
        _GuildList = null;
        _Cursor = -1;
        _LastRequstCursor = -2;
    }

    /// <summary>The server may have looked through many guilds and found none that fits: then it goes on from there.</summary>
    private void ON_MSG_RESP_GET_GUILD_LIST(MSG_RESP_GET_GUILD_LIST reply)
    {
        _awaited = Math.Max(0, _awaited - 1);
        if (_awaited > 0)
        {
            return;
        }
        var hasMore = false;
        if (reply.RetCode == 0)
        {
            hasMore = reply.GuildList.Count > 0;
            _Cursor = reply.Cursor;
            if (_GuildList == null)
            {
                _GuildList = reply.GuildList;
            }
            else
            {
                _GuildList.Add(reply.GuildList);
            }
            if (!hasMore && _Cursor != _lastPage && ++_RequestCount <= _mostEmptyPages)
            {
                RequestGuildList();
                return;
            }
        }
        _RequestCount = 0;
        Post(SysMessageTypes.SMT_Guild_List, hasMore ? 0 : 1, 0);
    }
}
