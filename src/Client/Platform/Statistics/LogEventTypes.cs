namespace Vantor.Sys;

/// <summary>
/// Events for statistics. They are reported under these names, so the names can't be changed. <see cref="LogEventMgr"/> lists the values that are sent
/// with each event.
/// </summary>
public enum LogEventTypes
{
    Game_Start = 0,
    Game_Stop = 1,
    Story = 2,
    Story_Skip = 3,
    Tutorial = 4,
    Tutorial_Skip = 5,
    Battle_Start = 6,
    Battle_Win = 7,
    Battle_Lose = 8,
    Battle_Exit = 9,
    PVP_Start = 10,
    PVP_Win = 11,
    PVP_Lose = 12,
    PVP_Exit = 13,
    Building = 14,
    Building_Up = 15,
    Building_Ac = 16, // meaning unknown
    Edit_Enter = 17,
    Edit_Save = 18,
    Edit_Start = 19,
    Plunder_Refresh = 20,
    Fantasia_Reward = 21, // meaning unknown
    Hero_Lv = 22,
    Hero_Rank = 23,
    Hero_Advancement = 24,
    Gethero_Free = 25,
    Gethero_Pay = 26,
    Map_Enter = 27,
    Map_Out = 28,
    Task = 29,
    Account_up = 30,
    Chat_Send = 31,
    Item_Use = 32,
    Mail_Receive = 33,
    Battle_End = 34,
    Expedition_Reward = 35,
}
