/*
 * Reads the position, replaces one coordinate and assigns the whole vector again, so setting
 * several axes by separate calls assigns it several times, while SetPosition does so once.
 */
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Changes one thing of an object's place and keeps the others.</summary>
public static class TavroTransformExtension
{
    public static void SetPositionX(this SceneObject tf, float x) => tf.Position = tf.Position with { X = x };
    public static void SetPositionY(this SceneObject tf, float y) => tf.Position = tf.Position with { Y = y };
    public static void SetPositionZ(this SceneObject tf, float z) => tf.Position = tf.Position with { Z = z };
    public static void SetPosition(this SceneObject tf, float x, float y, float z) => tf.Position = new(x, y, z);
    public static Vector2 GetVector2Position(this SceneObject tf) => new(tf.Position.X, tf.Position.Y);

    /// <summary>
    /// Calls itself for each child, so the whole subtree gets the layer, parents before children;
    /// without includeChildren the children keep theirs.
    /// </summary>
    public static void SetLayer(this SceneObject trans, int layer, bool includeChildren)
    {
        trans.Layer = layer;
        if (includeChildren)
            foreach (var child in trans.Children)
                child.SetLayer(layer, includeChildren: true);
    }
}
