using System.Globalization;
using Vantor.Data.Config;
using Vantor.Sys;

namespace Vantor.Game.Map;

/// <summary>How far the camera may go over a base, and where it was last time.</summary>
public sealed partial class CameraMove
{
    private const string _placeSetting = "cameraPosi";
    private const float _cell = 1.5f;
    private const float _aside = 20;

    /// <summary>Until the player has looked at his base.</summary>
    public static readonly Vector3 FirstPlace = new(-10, 72, -10);

    private bool iscameralock;

    // The bounds of x + z.
    private float pgdMin = 10;
    private float pgdMax = 80;
    private int mapsize = 58;
    private Vector3 cameraposi;

    /// <summary>Whether there are bounds at all.</summary>
    public void SetCameraLock(bool isOn) => iscameralock = isOn;

    public void cameraViewLock(float min, float max, float len) => (pgdMin, pgdMax) = (min, max);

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
        var border = (58 - mapsize) * 0.5f * _cell;
        var offset = Transform.Position - seen;
        pgdMax = offset.X + offset.Z + (2 * (88.5f - border));
        pgdMin = offset.X + offset.Z + (2 * (border + _cell));
    }

    /// <summary>Whether the camera may stand there.</summary>
    public bool cameraLenMoveMapFight(float x, float z, Vector3 position) => !iscameralock || IsWithin(x, z, pgdMin, pgdMax, pgdMin, pgdMax);

    /// <summary>The same for a place to remember, from whatever height.</summary>
    public bool cameraSetPosiBool(float x, float z, Vector3 position)
    {
        if (!iscameralock)
        {
            return true;
        }
        var above = position.Y - 60;
        var low = pgdMin - above;
        var high = pgdMax - (position.Y < 70 ? 3.5f * above : above);
        return position.Y < 150 && IsWithin(x, z, low * 0.9f, high * 0.9f, low, high);
    }

    /// <summary>After a change of height the camera comes back to where it may stand.</summary>
    public void OnTweenComplete()
    {
        var lay = MapData.GetInstance().mapLay;
        if (lay == "MapView")
        {
            cameraSetLen();
            Transform.Position = ComeBack(Transform.Position);
        }
        if (lay == "MapFight")
        {
            MapFight.GetInstance().SetCameraHeight(Transform.Position.Y);
        }
        if (lay is "MapView" or "MapFight")
        {
            SetCameraAudioDistance(ParameterMgr.GetInstance().GetParameterGruopMgr().Global.WwiseListenerPos);
        }
    }

    /// <summary>Remembers where the player looked at his base, also for the next time he plays.</summary>
    public void SetCameraHeight(Vector3 place)
    {
        if (MapData.GetInstance().mapLay != "MapView")
        {
            return;
        }
        cameraSetLen();
        if (place.Y <= 120 && cameraSetPosiBool(place.X, place.Z, place))
        {
            cameraposi = place;
            UserDataManager.GetInstance().SetString(_placeSetting, FormattableString.Invariant($"{place.X}|{place.Y}|{place.Z}"));
        }
    }

    public Vector3 GetCameraPosi()
    {
        if (cameraposi != default)
        {
            return cameraposi;
        }
        cameraposi = ReadPlace(UserDataManager.GetInstance().GetString(_placeSetting, ""));
        cameraSetLen();
        if (!cameraSetPosiBool(cameraposi.X, cameraposi.Z, cameraposi))
        {
            cameraposi = FirstPlace;
        }
        return cameraposi;
    }

    private static Vector3 ReadPlace(string saved)
    {
        var parts = saved.Split('|');
        Span<float> place = stackalloc float[3];
        for (var i = 0; i < place.Length; i++)
        {
            if (parts.Length != place.Length || !float.TryParse(parts[i], CultureInfo.InvariantCulture, out place[i]) || !float.IsFinite(place[i]))
            {
                return FirstPlace;
            }
        }
        return new Vector3(place);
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
