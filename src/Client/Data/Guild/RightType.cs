namespace Vantor.Data.Scheme.Mgr;

/// <summary>The rights of guild members, which depend on their rank. Only the right with a comment is checked.</summary>
public enum RightType
{
    R80001 = 80001,
    R80002 = 80002,
    R80003 = 80003,
    R80004 = 80004,
    R80005 = 80005,
    R80006 = 80006,
    /// <summary>The right to build, upgrade and move the guild's buildings.</summary>
    R80007 = 80007,
    R80008 = 80008,
    R80009 = 80009,
    R80010 = 80010,
    R80011 = 80011,
    R80012 = 80012,
    R80013 = 80013,
    R80014 = 80014,
    R80015 = 80015,
    R80016 = 80016,
}
