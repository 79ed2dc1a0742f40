using System.Globalization;
using Vantor.Data.Config;

namespace Vantor.Game.Map;

/// <summary>How far the camera may go over a base, and where it was last time.</summary>
public sealed partial class CameraMove
{
    private const float _cell = BaseGrid.CellSize;
    private const float _aside = 20;

    /// <summary>Per cell along the island's side: from here all of it is seen in its sea.</summary>
    private const float _farthest = 3.75f;

    /// <summary>The first look at a town is as high as this, and so much for each unit that it is wide.</summary>
    private const float _firstHeight = 26;
    private const float _firstHeightPerUnit = 1.35f;

    /// <summary>A village of three tents isn't looked at from nearer than this.</summary>
    private const float _firstLowest = 92;

    /// <summary>How far the gaze goes along x and z while it sinks by one.</summary>
    private const float _reach = 0.7071f;

    /// <summary>The setting that keeps where the player looked.</summary>
    private const string _place = "cameraPosi";

    // The bounds of x + z.
    private float pgdMin = 10;
    private float pgdMax = 80;
    private int mapsize = BaseGrid.mapSize[^1];

    /// <summary>The highest place from which a base is looked at.</summary>
    public int Farthest => (int)(mapsize * _farthest);

    /// <summary>The game begins with the player's town, between the buttons: the meadow around it is for later.</summary>
    private Vector3 FirstPlace
    {
        get
        {
            var town = MapData.GetInstance().interiorGrid.Border();
            if (town[0] < 0)
            {
                town = [BaseGrid.CenterCell, BaseGrid.CenterCell, BaseGrid.CenterCell, BaseGrid.CenterCell];
            }
            var middle = new Vector3(town[0] + town[2], 0, town[1] + town[3]) * (_cell / 2);
            var width = (town[2] - town[0] + town[3] - town[1]) * _cell * _reach;
            var narrow = MathF.Max(1, 1.6f * Screen.Height / Screen.Width);
            var height = Math.Clamp((_firstHeight + (width * _firstHeightPerUnit)) * narrow, _firstLowest, Farthest);
            return middle + new Vector3(-height * _reach, height, -height * _reach);
        }
    }

    /// <summary>Cells along a side of the usable square.</summary>
    public void SetMapSize(int size) => mapsize = size;

    public int GetMapSize() => mapsize;

    /// <summary>Sets the bounds so that the middle of the picture stays on the usable square.</summary>
    public void cameraSetLen()
    {
        if (GroundUnder(Screen.Size / 2) is not { } seen)
        {
            return;
        }
        var border = (BaseGrid.mapSize[^1] - mapsize) * 0.5f * _cell;
        var offset = Transform.Position - seen;
        pgdMax = offset.X + offset.Z + (2 * (88.5f - border));
        pgdMin = offset.X + offset.Z + (2 * (border + _cell));
    }

    /// <summary>Whether the camera may stand there.</summary>
    public bool cameraLenMoveMapFight(float x, float z, Vector3 position) => !_rules.iscameralock || IsWithin(x, z, pgdMin, pgdMax, pgdMin, pgdMax);

    /// <summary>After a change of height the camera comes back to where it may stand.</summary>
    public void OnTweenComplete()
    {
        if (SceneController.IsBaseLive)
        {
            cameraSetLen();
            Transform.Position = ComeBack(Transform.Position);
        }
        Transform.Position = StayOverField(Transform.Position);
        if (SceneController.Live is MapFight fight)
        {
            fight.SetCameraHeight(Transform.Position.Y);
        }
        if (SceneController.IsBaseLive || SceneController.IsFightLive)
        {
            SetCameraAudioDistance(ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos);
        }
    }

    /// <summary>Remembers where the player looked at his base.</summary>
    public void SetCameraHeight(Vector3 place)
    {
        if (!SceneController.IsBaseLive)
        {
            return;
        }
        cameraSetLen();
        if (cameraSetPosiBool(place))
        {
            UserDataManager.GetInstance().SetString(_place, FormattableString.Invariant($"{place.X}|{place.Y}|{place.Z}"));
        }
    }

    /// <summary>The player has looked at his base before, perhaps days ago, and finds it as he left it.</summary>
    public bool HasPlace => ReadPlace() != null;

    public Vector3 GetCameraPosi() => ReadPlace() ?? FirstPlace;

    private Vector3? ReadPlace()
    {
        var parts = UserDataManager.GetInstance().GetString(_place, "").Split('|');
        var values = Array.ConvertAll(parts, static part => float.TryParse(part, CultureInfo.InvariantCulture, out var value) ? value : float.NaN);
        return values is [var x, var y, var z] && cameraSetPosiBool(new Vector3(x, y, z)) ? new Vector3(x, y, z) : null;
    }

    /// <summary>Whether a place is worth remembering: the usable square is in the middle of the picture.</summary>
    private bool cameraSetPosiBool(Vector3 place)
    {
        var border = (BaseGrid.mapSize[^1] - mapsize) * 0.5f * _cell;
        var seen = new Vector2(place.X, place.Z) + new Vector2(place.Y * _reach);
        return place.Y > 0 && place.Y <= Farthest * 1.1f && MathF.Min(seen.X, seen.Y) > border && MathF.Max(seen.X, seen.Y) < 90 - border;
    }

    /// <summary>The nearest place from which the middle of the picture is on the field, if there are bounds of that kind.</summary>
    private Vector3 StayOverField(Vector3 place)
    {
        if (_rules.Field is not var (from, to) || GroundUnder(Screen.Size / 2) is not { } seen)
        {
            return place;
        }
        seen += (place - Transform.Position) with { Y = 0 };
        return place + ((Vector3.Clamp(seen, from, to) - seen) with { Y = 0 });
    }

    private static bool IsWithin(float x, float z, float min, float max, float low, float high)
    {
        var (sum, difference) = (x + z, z - x);
        return sum > min && sum < max
            && !(difference > _aside && (x <= low / 2 || z >= high / 2))
            && !(difference < -_aside && (z <= low / 2 || x >= high / 2));
    }

    private Vector3 ComeBack(Vector3 place)
    {
        var (sum, difference) = (place.X + place.Z, place.Z - place.X);
        var (low, high) = (pgdMin / 2, pgdMax / 2);
        return sum >= pgdMax ? place - (new Vector3(1, 0, 1) * ((sum - pgdMax + 1) / 2))
            : sum <= pgdMin ? place + (new Vector3(1, 0, 1) * ((pgdMin - sum + 1) / 2))
            : difference > _aside && place.X <= low ? place with { X = low + 1 }
            : difference < -_aside && place.Z <= low ? place with { Z = low + 1 }
            : difference < -_aside && place.X >= high ? place with { X = high - 1 }
            : difference > _aside && place.Z >= high ? place with { Z = high - 1 }
            : place;
    }
}
