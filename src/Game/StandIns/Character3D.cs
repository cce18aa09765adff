/*
 * Is a plain component that gives other code a type to attach and look up.
 */
namespace Sorvik.Game;

public class Character3D : Sorvik.Engine.Component;
