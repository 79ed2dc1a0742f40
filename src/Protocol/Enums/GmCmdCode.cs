namespace Vantor.Net.Msg;

/// <summary>Results of a developer's command.</summary>
public enum GmCmdCode
{
    /// <summary>Success.</summary>
    Msg_Error_Gm_Cmd_None = 0,
    /// <summary>The command can't be read, for example because it is empty.</summary>
    Msg_Error_Gm_Cmd_Format = 1,
    /// <summary>Not used.</summary>
    Msg_Error_Gm_Cmd_Overflow = 2,
    Msg_Error_No_Gm_Cmd = 3,
    /// <summary>An argument is wrong or missing. Local servers also send this if the command isn't possible now.</summary>
    Msg_Error_Gm_Cmd_Arg = 4,
    /// <summary>The command was understood, but has failed.</summary>
    Msg_Error_Gm_Cmd_Exe = 5,
    Msg_Error_Gm_Cmd_Guild_Not_Find = 6,
    Msg_Error_Gm_Cmd_Item_Not_Find = 7,
    /// <summary>There is no such hero, or the player already has this hero.</summary>
    Msg_Error_Gm_Cmd_Hero_Not_Find = 8,
    Msg_Error_Gm_Cmd_Chapter_Stage_Not_Find = 9,
    Msg_Error_Gm_Cmd_Quest_Not_Find = 10,
    /// <summary>The server accepts no commands.</summary>
    Msg_Error_Gm_Cmd_Close = 11,
    Msg_Error_Gm_Cmd_Quest_Step_Not_Find = 12,
}
