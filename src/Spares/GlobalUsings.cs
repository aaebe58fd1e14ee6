global using kwb.CharacterPassives;
global using kwb.PowerupSystems;
