using Vantor.Game.Map;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Tests.Base;

/// <content>Tests of the spare methods EditBuilding, EditPlotSkin and SeverConfirmBuilding.</content>
public sealed partial class LayoutEditorTests
{
    [Fact]
    public void Edited_house_moves_and_loses_its_lookout()
    {
        OpenWithHouseAndLookout();
        Tap(21, 29); // lifts the house
        Drag((21, 29), (17, 37)); // away from the core
        Assert.Null(View.IsBuildingConnection()); // null: the house isn't connected to the core
        View.EditBuilding(new SM_AddBuilding { SeverID = _houseId, BuildingID = _house, posX = 19, posY = 27 }); // removes the house, and adds a new one
        Assert.Equal("core 25,25; house 19,27", DescribeBuildings());
        View.DelBuilding(_houseId);
        Assert.Equal("core 25,25", DescribeBuildings());
    }

    [Fact]
    public void Edited_building_is_added_if_it_does_not_exist()
    {
        Open();
        AddCore();
        View.EditBuilding(new SM_AddBuilding { SeverID = _newId, BuildingID = _house, posX = 19, posY = 27 });
        Assert.Equal("core 25,25; new 19,27", DescribeBuildings());
    }

    [Fact]
    public void Island_can_get_the_look_of_another_race()
    {
        const int tide = 3; // a race
        const int lookOfTide = 7;
        Open();
        AddCore();
        _game.Pass(1);
        var core = Scene.Find("MapLayoutBuildsing")!.Transform.Find("25,25");
        View.EditPlotSkin(tide);
        _game.Pass(0.1);
        Assert.Equal(lookOfTide, MapData.GetInstance().GetPlotSkin());
        Assert.True(core == null); // all buildings are created anew
        Assert.Equal("core 25,25", DescribeBuildings());
    }

    [Fact]
    public void Server_can_refuse_or_confirm_a_new_building()
    {
        Open();
        AddCore();
        _game.Pass(1);
        Assert.True(View.CreateBuilding(new SM_AddBuilding { SeverID = _newId, BuildingID = _house }));
        View.SeverConfirmBuilding(IsCreate: false, new SM_AddBuilding { SeverID = _newId, BuildingID = _house });
        Assert.Equal("core 25,25", DescribeBuildings());

        View.SeverConfirmBuilding(IsCreate: true, new SM_AddBuilding { SeverID = _newId, BuildingID = _house, Level = 3, posX = 19, posY = 27 });
        Assert.Equal("core 25,25; new 19,27", DescribeBuildings());
        Assert.Equal(0, MapData.GetInstance().GetMapLayoutGrid()[19, 27].level); // new buildings always get level 0
    }
}
