namespace Vantor.Game.WorldMap;

/// <summary>The fog as a sheet over a part of the map. It covers whatever stands there.</summary>
public sealed class FogOfWarView : Component
{
    private static readonly PropertyId _blend = "_BlendFactor";

    private Texture _texture = null!;
    private Material _material = null!;

    /// <param name="side">Pixels.</param>
    /// <param name="size">In the scene.</param>
    public static FogOfWarView Create(WorldMapView map, int side, float size)
    {
        var view = new SceneObject("FogOfWarView", new Transform(), map.Transform).AddComponent<FogOfWarView>();
        (view.Transform.LocalEulerAngles, view.Transform.LocalScale) = (new Vector3(90, 0, 0), new Vector3(size, size, 1));
        view._texture = new Texture(side, side);
        view._material = new Material(Shader.Find("FogOfWar")!) { MainTexture = view._texture };
        var sheet = view.AddComponent<MeshRenderer>();
        sheet.Mesh = Mesh.Quad;
        sheet.SharedMaterial = view._material;
        sheet.CastsShadow = false;
        return view;
    }

    /// <param name="last">How thick the fog was, a byte a pixel.</param>
    /// <param name="next">How thick it is to be.</param>
    /// <param name="corner">The lower left one.</param>
    public void Show(byte[] last, byte[] next, Vector3 corner)
    {
        var pixels = _texture.Pixels;
        for (var i = 0; i < next.Length; i++)
        {
            (pixels[4 * i], pixels[(4 * i) + 1], pixels[(4 * i) + 3]) = (last[i], next[i], byte.MaxValue);
        }
        _texture.Apply();
        Transform.Position = corner + (new Vector3(Transform.LocalScale.X, 0, Transform.LocalScale.Y) / 2);
        SetBlend(0);
    }

    /// <param name="part">How far the change from the last picture to the next has come.</param>
    public void SetBlend(float part) => _material.SetFloat(_blend, part);

    public void Free()
    {
        Destroy(_texture);
        Destroy(_material);
        Destroy(Owner);
    }
}
