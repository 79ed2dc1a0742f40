using System.Runtime.InteropServices;

namespace Vantor.Game.WorldMap;

/// <summary>The fog, a textured plane over a square of chunks. It is drawn over everything that stands there, however high.</summary>
public sealed class FogOfWarView : Component
{
    /// <summary>Number of chunks along each side of the fog.</summary>
    public const int BIG_FOG_CHUNK_MAX_COUNT = 5;

    /// <summary>Number of pixels along each side of the texture.</summary>
    public const int textureSize = BIG_FOG_CHUNK_MAX_COUNT * ExploredChunkData.CellCount;

    private static readonly PropertyId _blend = "_BlendFactor";

    private Texture mTexture = null!;
    private Material _material = null!;

    /// <summary>
    /// The content of the texture: the former picture of the fog in red and green, and the newest one in blue and alpha. The shader mixes them.
    /// </summary>
    internal Pixel[] buffer0 = new Pixel[textureSize * textureSize];

    /// <summary>The newest picture, in red and green. Red is the explored ground near the camera, green all explored ground.</summary>
    internal Pixel[] buffer1 = new Pixel[textureSize * textureSize];

    /// <summary>Temporary buffer for blurring.</summary>
    internal Pixel[] buffer2 = new Pixel[textureSize * textureSize];

    /// <summary>Temporary buffer for shifting the pixels of <see cref="buffer0"/> when the fog moves.</summary>
    internal Pixel[] buffer4 = new Pixel[textureSize * textureSize];

    /// <summary>Temporary buffer for shifting the pixels of <see cref="buffer1"/> when the fog moves.</summary>
    internal Pixel[] buffer5 = new Pixel[textureSize * textureSize];

    /// <summary>Creates the fog as a part of a map.</summary>
    /// <param name="chunkSize">Side length of a chunk, in scene units.</param>
    public static FogOfWarView Create(WorldMapView map, float chunkSize)
    {
        var view = new SceneObject("FogOfWarView", new Transform(), map.Transform).AddComponent<FogOfWarView>();
        view.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        view.Transform.LocalScale = new Vector3(chunkSize * BIG_FOG_CHUNK_MAX_COUNT, chunkSize * BIG_FOG_CHUNK_MAX_COUNT, 1);
        view.mTexture = new Texture(textureSize, textureSize);
        view._material = new Material(Shader.Find("FogOfWar")!) { MainTexture = view.mTexture };
        var renderer = view.AddComponent<MeshRenderer>();
        renderer.Mesh = Mesh.Quad;
        renderer.SharedMaterial = view._material;
        renderer.CastsShadow = false;
        return view;
    }

    /// <summary>Moves the fog to the part of the map that its texture shows.</summary>
    /// <param name="start">The lower left corner of the fog, in the scene.</param>
    public void RefreshTransform(Vector3 start) => Transform.Position = start + (new Vector3(Transform.LocalScale.X, 0, Transform.LocalScale.Y) / 2);

    /// <summary>Copies <see cref="buffer0"/> to the texture.</summary>
    /// <param name="blend">The share of the newest picture, from 0 to 1. The rest is the former picture.</param>
    public void RefreshMaterial(float blend)
    {
        MemoryMarshal.AsBytes(buffer0.AsSpan()).CopyTo(mTexture.Pixels);
        mTexture.Apply();
        _material.SetFloat(_blend, blend);
    }

    public void Free()
    {
        Destroy(mTexture);
        Destroy(_material);
        Destroy(Owner);
    }

    /// <summary>A pixel in the format of textures.</summary>
    internal struct Pixel
    {
        public byte r, g, b, a;

        public static Pixel Lerp(Pixel from, Pixel to, float t) => new()
        {
            r = (byte)float.Lerp(from.r, to.r, t),
            g = (byte)float.Lerp(from.g, to.g, t),
            b = (byte)float.Lerp(from.b, to.b, t),
            a = (byte)float.Lerp(from.a, to.a, t),
        };
    }
}
