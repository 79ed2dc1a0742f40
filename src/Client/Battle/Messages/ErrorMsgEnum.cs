namespace Vantor.Battle;

/// <summary>What can go wrong in a step of a battle. That it did is all that counts: the texts are empty.</summary>
public static class ErrorMsgEnum
{
    public static ErrorMsg? INVALID_MARKID(int markId) => Failed;

    public static ErrorMsg? INVALID_SKILL_ID(int markId, int reason) => Failed;

    public static ErrorMsg? INVALID_SOUNDID(int soundId) => Failed;

    public static ErrorMsg? NULL_ENTITY(int markId) => Failed;

    public static ErrorMsg? NULL_GAMEOBJECT(int markId) => Failed;

    public static ErrorMsg? UNEXIST_NEEDED_COMP(int markId, Type component) => Failed;

    public static ErrorMsg? INVALID_ENUM<T>(T value) where T : struct => Failed;

    private static ErrorMsg? Failed => new ErrorMsg("");

    public readonly record struct ErrorMsg(string msg)
    {
        public override string ToString() => msg;
    }
}
