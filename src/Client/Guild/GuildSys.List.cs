using Google.Protobuf.Collections;
using GuildMsg;

namespace Vantor.Sys.Guild;

/// <content>The part that loads the list of guilds page by page. With each page, the server sends the cursor of the next one.</content>
public sealed partial class GuildSys
{
    private const int _noNextPage = 0;
    private const int _maxEmptyPages = 999;

    private RepeatedField<GUILD_LIST_ITEM>? _GuildList;

    /// <summary>Cursor of the next page: -1 for the first page, 0 after the last one.</summary>
    private int _Cursor = -1;

    /// <summary>Cursor of the last requested page; -2 for none.</summary>
    private int _LastRequstCursor = -2;

    /// <summary>Despite the name, the number of empty pages in a row. After too many, the search ends.</summary>
    private int _RequestCount;

    /// <summary>Number of unanswered requests. Only the answer to the last one is used.</summary>
    private int _pendingRequests;

    /// <summary>When the last request was sent, in seconds of the game's time.</summary>
    private double _lastRequestTime;

    // What the player last searched for.
    private EM_LanguageType Last_language_type;
    private GetGuildListType Last_guild_list_type;
    private string Last_SearchName = "";

    /// <summary>Returns the guilds on the pages that are loaded; null before the first page.</summary>
    public RepeatedField<GUILD_LIST_ITEM>? GetGuildList() => _GuildList;

    /// <summary>Whether there are more guilds to load.</summary>
    public bool HasNextPage => _Cursor != _noNextPage;

    /// <summary>Requests the next page. Returns false if there is none or if it has already been requested.</summary>
    public bool RequestGuildList(EM_LanguageType languageType, GetGuildListType guildListType, string searchName)
    {
        if (_Cursor == _LastRequstCursor || _Cursor == _noNextPage)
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
            Cursor = Math.Max(_Cursor, 0), // in a request, 0 stands for the first page
        });
        _LastRequstCursor = _Cursor;
        const double timeoutSeconds = 10; // after this time, the answers to earlier requests count as lost
        _pendingRequests = Time.Now - _lastRequestTime > timeoutSeconds ? 1 : _pendingRequests + 1;
        _lastRequestTime = Time.Now;
        return true;
    }

    /// <summary>Requests the next page of the last search.</summary>
    public bool RequestGuildList() => RequestGuildList(Last_language_type, Last_guild_list_type, Last_SearchName);

    /// <summary>Clears the list, so that the next request loads the first page.</summary>
    public void RsetGuildList()
    {
        _GuildList = null;
        _Cursor = -1;
        _LastRequstCursor = -2;
    }

    /// <summary>Adds a page to the list. If no guild fits the search, requests the next page.</summary>
    private void ON_MSG_RESP_GET_GUILD_LIST(MSG_RESP_GET_GUILD_LIST reply)
    {
        _pendingRequests = Math.Max(0, _pendingRequests - 1);
        if (_pendingRequests > 0)
        {
            return;
        }
        var hasGuilds = false;
        if (reply.RetCode == 0)
        {
            hasGuilds = reply.GuildList.Count > 0;
            _Cursor = reply.Cursor;
            if (_GuildList == null)
            {
                _GuildList = reply.GuildList;
            }
            else
            {
                _GuildList.Add(reply.GuildList);
            }
            if (!hasGuilds && _Cursor != _noNextPage && ++_RequestCount <= _maxEmptyPages)
            {
                RequestGuildList();
                return;
            }
        }
        _RequestCount = 0;
        Post(SysMessageTypes.SMT_Guild_List, hasGuilds ? 0 : 1, 0); // 1 if this answer has no guilds; the payload is always 0
    }
}
