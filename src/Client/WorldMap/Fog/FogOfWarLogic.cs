namespace Vantor.Game.WorldMap;

/// <summary>
/// Fog over all ground where the player's home has never been near. What is to be seen of it is painted beside the main thread,
/// whenever something has changed.
/// </summary>
public sealed class FogOfWarLogic
{
    /// <summary>The picture covers this many chunks both ways, from the lowest one in sight.</summary>
    private const int _chunks = 5;
    private const int _blurs = 2;
    private const float _nearRadius = 800;
    private const float _farRadius = 1000;

    /// <summary>Seconds from one picture to the next, and for the change between them.</summary>
    private const float _interval = 0.15f;
    private const float _blend = 0.1f;

    private readonly WorldMapLogic _map;
    private readonly FogOfWarView _view;
    private readonly int _side;

    // The fog of each pixel: on the screen, coming, and in between.
    private byte[] _shown;
    private byte[] _next;
    private byte[] _scratch;
    private Vector2Int _shownAt;
    private Vector2Int _nextAt;
    private Task? _painting;
    private bool _hasChanged = true;
    private float _radius = _nearRadius;
    private float _untilNext;
    private float _blended;

    public FogOfWarLogic(WorldMapLogic map)
    {
        _map = map;
        _side = (int)MathF.Round(_chunks * map.data.homeLayerData.chunkSize / map.data.exploredData.CellSize);
        _shown = new byte[_side * _side];
        _next = new byte[_side * _side];
        _scratch = new byte[_side * _side];
        _view = FogOfWarView.Create(map.view, _side, _chunks * map.data.homeLayerData.chunkSize);
    }

    /// <summary>From farther away, the player sees farther.</summary>
    public void UpdateExploreRadius()
    {
        var camera = WorldMapCameraImpl.GetInstance();
        var far = (camera.currentCameraDistance - camera.minDistance) / (camera.maxDistance - camera.minDistance);
        _radius = float.Lerp(_nearRadius, _farRadius, Math.Clamp(far, 0, 1));
    }

    /// <summary>The player's home lifts the fog around it.</summary>
    public void UpdateFogBySelf()
    {
        if (_map.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId()) is { } home)
        {
            SetExploredAreaByPosition(home.worldPos);
        }
    }

    /// <summary>The player lifts the fog wherever he looks.</summary>
    public void UpdateFogByCameraView() => SetExploredAreaByPosition(WorldMapCameraImpl.GetInstance().currentTargetPosition);

    /// <summary>What has been explored meanwhile is known when the fog comes back.</summary>
    public void SetActiveRender(bool active) => _view.Owner.SetActive(active);

    public void SetExploredAreaByPosition(Vector3 point)
    {
        var explored = _map.data.exploredData;
        var reach = new Vector3(_radius, 0, _radius);
        var low = explored.CellAt(point - reach);
        var high = explored.CellAt(point + reach);
        for (var x = low.x; x <= high.x; x++)
        {
            for (var y = low.y; y <= high.y; y++)
            {
                var way = (new Vector2(x + 0.5f, y + 0.5f) * explored.CellSize) - new Vector2(point.X, point.Z);
                _hasChanged |= way.Length() <= _radius && explored.SetExplored((x, y));
            }
        }
    }

    /// <param name="deltaTime">Seconds.</param>
    public void OnUpdate(float deltaTime)
    {
        _untilNext -= deltaTime;
        if (_blended < 1)
        {
            _blended = MathF.Min(_blended + (deltaTime / _blend), 1);
            _view.SetBlend(_blended);
        }
        if (_painting is { IsCompleted: true })
        {
            _painting.GetAwaiter().GetResult();
            _painting = null;
            Show();
        }
        var place = _map.homeLayerLogic.activeChunksBounds.Low;
        if (_painting == null && _untilNext <= 0 && (_hasChanged || place != _shownAt))
        {
            _hasChanged = false;
            _untilNext = _interval;
            _nextAt = place;
            _painting = Background.Run(Paint);
        }
    }

    public void Free()
    {
        _painting?.Wait();
        _view.Free();
    }

    private void Show()
    {
        // After a move the last picture lies elsewhere: the new one takes over at once, and nobody sees that.
        var last = _nextAt == _shownAt ? _shown : _next;
        _view.Show(last, _next, new Vector3(_nextAt.x, 0, _nextAt.y) * _map.data.homeLayerData.chunkSize);
        (_shown, _next, _shownAt, _blended) = (_next, _shown, _nextAt, 0);
    }

    private void Paint()
    {
        var explored = _map.data.exploredData;
        var first = new Vector2Int(_nextAt.x * _side / _chunks, _nextAt.y * _side / _chunks);
        for (var y = 0; y < _side; y++)
        {
            for (var x = 0; x < _side; x++)
            {
                _next[x + (y * _side)] = explored.GetExplored(first + (x, y)) ? byte.MinValue : byte.MaxValue;
            }
        }
        for (var i = 0; i < _blurs; i++)
        {
            Blur();
            (_next, _scratch) = (_scratch, _next);
        }
    }

    /// <summary>Each pixel becomes the mean of those around it.</summary>
    private void Blur()
    {
        for (var y = 0; y < _side; y++)
        {
            for (var x = 0; x < _side; x++)
            {
                var sum = 0;
                for (var near = 0; near < 9; near++)
                {
                    var column = Math.Clamp(x + (near % 3) - 1, 0, _side - 1);
                    var row = Math.Clamp(y + (near / 3) - 1, 0, _side - 1);
                    sum += _next[column + (row * _side)];
                }
                _scratch[x + (y * _side)] = (byte)(sum / 9);
            }
        }
    }
}
