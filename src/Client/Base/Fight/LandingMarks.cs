using Vantor.Battle;
using Vantor.Controller.Scene;

namespace Vantor.Game.Map;

/// <summary>Marks of where heroes can't land. They are taken from the buildings, and seen while a hero's card is chosen.</summary>
internal sealed class LandingMarks
{
    private const string _mark = "IsCreateGD";

    private SceneObject? _marks;

    /// <summary>The hero whose card is chosen; 0 for none.</summary>
    private int _hero;

    public void Forget() => _hero = 0;

    public void OnHeroCard(BattleMessageEnum.OnHeroCardOperate message)
    {
        _hero = message.select ? message.tableId : _hero;
        if (_hero != 0 && _hero == message.tableId && _marks != null)
        {
            _marks.SetActive(message.select);
        }
    }

    /// <param name="way">The building still has to go there.</param>
    public void Take(Transform building, int markID, Vector3 way = default)
    {
        if (_marks == null)
        {
            var home = building.Parent;
            _marks = new SceneObject("colorPlacePanel", new Transform(), home == null ? null : home.Parent); // beside the homes
            _marks.SetActive(false);
        }
        if (building.Find(_mark) is var mark && mark != null)
        {
            mark.Owner.Name = markID.ToString();
            mark.Owner.SetActive(true);
            mark.SetParent(_marks.Transform);
        }
        _marks.Transform.Find(markID.ToString()).Tell(taken => taken.Position += way);
    }

    public void Remove(int markID)
    {
        if (_marks != null)
        {
            _marks.Transform.Find(markID.ToString()).Tell(static mark => EngineObject.Destroy(mark.Owner));
        }
    }

    public void Clear()
    {
        EngineObject.Destroy(_marks);
        _marks = null;
    }
}
