namespace Vantor.Battle.Components;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Comp_MsgLogic
{
    public void Reset()
    {
        BattleID = 0;
        logicEnable = true;
        ClearActions();
    }
}
