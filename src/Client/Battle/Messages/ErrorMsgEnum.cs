namespace Vantor.Battle;

/// <summary>Why something in a battle can't be done.</summary>
public enum ErrorMsgEnum
{
    INVALID_MARKID,
    INVALID_SKILL_ID,
    INVALID_SOUNDID,
    NULL_ENTITY,
    NOT_SATISFIED,
    NULL_GAMEOBJECT,
    OUT_OF_BOUNDARY,
    UNEXIST_NEEDED_COMP,
    NOT_EXIST_PLAYER,
    NOT_EXIST_USER,
    SERVER_ERROR,
    INVALID_ENUM,
    CANT_FIND_MARKID,
}
