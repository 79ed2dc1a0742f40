using Vantor.UI.AcquisitionMode;

namespace Vantor.Tests.Items;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class BagTests
{
    [Fact]
    public void Ways_to_get_an_item_can_appear_with_an_animation()
    {
        Give(_pouch, 1);
        var panel = UIMgr.instance.OpenPanel<AcquisitionModePanle>();
        panel.Show([new() { GameItemId = -(int)ResourceType.RT_Gold, Count = (int)Gold + 1, Num = (int)Gold }], SelectedId: 0);
        _game.Pass(0.5);
        var row = Scene.FindAll<AcquisitionModeItem>()[0].Owner;
        AcquisitionModePanle.OnInitPlayAnimation(row);
        Assert.False(row.ActiveSelf);
        AcquisitionModePanle.OnPlayAnimation(row);
        Assert.True(row.ActiveSelf);

        panel.OnPanelButtonClick();
        _game.Until(static () => !UIMgr.instance.PanelOpened<AcquisitionModePanle>());
    }
}
