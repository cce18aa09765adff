/*
 * Type without members: a reference to it tells just whether data was given.
 */
namespace Sorvik.Game;

public sealed class TurretModeData;
